import { type InstancedInterleavedBuffer, InterleavedBufferAttribute } from 'three';

/**
 * Numbers of an instance in a batch: 12 for the world matrix (three rows), from `LOOK_AT` on 8 material values, from
 * `POSE_AT` on 8 for the pose. An instance without a pose has `PLAIN_STRIDE` numbers, one with a pose `POSED_STRIDE`.
 */
export const LOOK_AT = 12;
export const POSE_AT = 20;
export const PLAIN_STRIDE = 20;
export const POSED_STRIDE = 28;

const INPUTS = ['a_Row0', 'a_Row1', 'a_Row2', 'a_Look0', 'a_Look1', 'a_Pose0', 'a_Pose1'];

export function instanceInputs(buffer: InstancedInterleavedBuffer): [string, InterleavedBufferAttribute][] {
  const names = INPUTS.slice(0, buffer.stride / 4);
  return names.map((name, i) => [name, new InterleavedBufferAttribute(buffer, 4, i * 4)]);
}

/** Writes the upper three rows of a column-major matrix. */
export function writeRows(matrix: ArrayLike<number>, out: Float32Array, at: number): void {
  for (let row = 0; row < 3; row++) {
    out[at++] = matrix[row];
    out[at++] = matrix[row + 4];
    out[at++] = matrix[row + 8];
    out[at++] = matrix[row + 12];
  }
}
