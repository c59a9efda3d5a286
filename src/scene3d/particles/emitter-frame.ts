import type { Node3D } from '../tree/node';
import type { EmitterSettings } from './emitter-settings';
import type { Particle } from './particle';

/** Coordinate system of an emitter: position and rotation of its node, and the scale that applies to its particles. */
export class EmitterFrame {
  /** Matrix from the emitter's space to world space, 4 x 4, in column-major order. */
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

  /** Converts a new particle to world space, so that it doesn't follow when the emitter moves. */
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

  /** Converts `fall`, a downward speed in world space, to the speed along an axis of the emitter (0 x, 1 y, 2 z). */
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
