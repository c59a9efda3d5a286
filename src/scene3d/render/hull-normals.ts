import { Vector3 } from 'three';
import type { MeshData } from '../files/mesh-file';

/**
 * Normals along which an outline is moved away from the mesh: for each vertex the average of all normals at its
 * position, so that no gaps appear at hard edges. Packed like the mesh's normals.
 */
export function hullNormals({ positions, normals, vertexCount }: MeshData): Int8Array {
  const sums = new Map<string, Vector3>();
  const sumAt = (vertex: number): Vector3 => {
    const key = positions.subarray(vertex * 3, vertex * 3 + 3).join();
    let sum = sums.get(key);
    if (!sum) {
      sum = new Vector3();
      sums.set(key, sum);
    }
    return sum;
  };
  const own = new Vector3();
  for (let i = 0; i < vertexCount; i++) sumAt(i).add(own.fromArray(normals, i * 4));
  const packed = new Int8Array(vertexCount * 4);
  for (let i = 0; i < vertexCount; i++)
    own
      .copy(sumAt(i))
      .setLength(127)
      .round()
      .toArray(packed, i * 4);
  return packed;
}
