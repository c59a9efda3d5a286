import { Mesh } from './mesh';

/**
 * Creates a mesh that changes while it is shown: write positions, texture coordinates and colours to its `data`, then
 * call `changed`. All vertices start at the same point, so unused triangles and lines are invisible.
 */
export function liveMesh(name: string, vertexCount: number, indices: number[], lines = false): Mesh {
  return new Mesh({
    name,
    vertexCount,
    subMeshes: [{ start: 0, count: indices.length }],
    min: [0, 0, 0],
    max: [0, 0, 0],
    bones: [],
    positions: new Float32Array(vertexCount * 3),
    normals: new Int8Array(vertexCount * 4),
    uvs: new Float32Array(vertexCount * 2),
    colors: new Uint8Array(vertexCount * 4).fill(255),
    skin: null,
    indices: vertexCount > 65535 ? new Uint32Array(indices) : new Uint16Array(indices),
    lines,
  });
}
