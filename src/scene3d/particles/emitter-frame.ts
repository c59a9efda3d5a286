import type { Node3D } from '../tree/node';
import type { EmitterSettings } from './emitter-settings';
import type { Particle } from './particle';

/** Space of an emitter: its node's place and turn, and the scale that its particles follow. */
export class EmitterFrame {
  /** Column by column, as in a world matrix. */
  readonly elements = [1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1];
  scale = 1;

  take({ transform }: Node3D, scaling: EmitterSettings['scaling']): void {
    const { elements } = this;
    const world = transform.worldMatrix.elements;
    for (let i = 0; i < 16; i++) elements[i] = world[i];
    if (scaling !== 'hierarchy') {
      const own = transform.localScale;
      this.stretch(0, own.x);
      this.stretch(4, own.y);
      this.stretch(8, own.z);
    }
    this.scale = Math.hypot(elements[0], elements[1], elements[2]);
  }

  /** Takes a newborn particle out into the world, where it stays when the emitter moves on. */
  release(particle: Particle): void {
    const m = this.elements;
    const { x, y, z, speedX, speedY, speedZ } = particle;
    particle.x = m[0] * x + m[4] * y + m[8] * z + m[12];
    particle.y = m[1] * x + m[5] * y + m[9] * z + m[13];
    particle.z = m[2] * x + m[6] * y + m[10] * z + m[14];
    particle.speedX = m[0] * speedX + m[4] * speedY + m[8] * speedZ;
    particle.speedY = m[1] * speedX + m[5] * speedY + m[9] * speedZ;
    particle.speedZ = m[2] * speedX + m[6] * speedY + m[10] * speedZ;
    particle.sizeX *= this.scale;
    particle.sizeY *= this.scale;
    particle.sizeZ *= this.scale;
  }

  /** Component of a fall in the world along one of the frame's axes (0, 1, 2), in the frame's own units. */
  fallAlong(axis: number, fall: number): number {
    return this.scale > 0 ? (-fall * this.elements[axis * 4 + 1]) / (this.scale * this.scale) : 0;
  }

  private stretch(column: number, length: number): void {
    const m = this.elements;
    const now = Math.hypot(m[column], m[column + 1], m[column + 2]);
    const factor = now > 0 ? length / now : 0;
    for (let i = column; i < column + 3; i++) m[i] *= factor;
  }
}
