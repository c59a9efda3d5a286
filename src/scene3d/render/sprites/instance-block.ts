import {
  DynamicDrawUsage,
  InstancedBufferGeometry,
  InstancedInterleavedBuffer,
  InterleavedBufferAttribute,
} from 'three';
import { SPRITE_SIZE } from './sprite-store';

/** Values that each instance of a geometry has for itself: sixteen numbers, as four inputs with the ends 0 to 3. */
export class InstanceBlock {
  readonly geometry = new InstancedBufferGeometry();
  private readonly buffers = new Map<string, InstancedInterleavedBuffer>();

  /** Later calls replace the values of a name. */
  setMat4Array(name: string, values: Float32Array): void {
    if (values.length % SPRITE_SIZE !== 0) {
      throw new Error('setMat4Array: length must be a multiple of 16');
    }
    const buffer = this.buffers.get(name);
    if (buffer?.array.length !== values.length) {
      this._creatMat4Property(name, values);
      return;
    }
    if (buffer.array !== values) buffer.array.set(values);
    buffer.needsUpdate = true;
  }

  _creatMat4Property(name: string, values: Float32Array): void {
    const buffer = new InstancedInterleavedBuffer(values, SPRITE_SIZE);
    buffer.setUsage(DynamicDrawUsage);
    this.buffers.set(name, buffer);
    for (let i = 0; i < 4; i++) {
      this.geometry.setAttribute(name + i, new InterleavedBufferAttribute(buffer, 4, i * 4));
    }
  }
}
