import {
  DynamicDrawUsage,
  InstancedBufferGeometry,
  InstancedInterleavedBuffer,
  InterleavedBufferAttribute,
} from 'three';
import { SPRITE_SIZE } from './sprite-store';

/** Geometry drawn as many instances. Each has named values of 16 numbers, which shaders read as `name0` to `name3`. */
export class InstanceBlock {
  readonly geometry = new InstancedBufferGeometry();
  private readonly buffers = new Map<string, InstancedInterleavedBuffer>();

  /** Sets a named value for all instances, 16 numbers each. */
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
