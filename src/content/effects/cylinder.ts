import { encodeMesh, type MeshSource } from '../../scene3d';

const SIDES = 24;

/** Open tube along +z with diameter and length 1, starting at the origin. The texture wraps around it once. */
export function cylinder(): Uint8Array {
  const positions: number[] = [];
  const normals: number[] = [];
  const uvs: number[] = [];
  const indices: number[] = [];
  for (let i = 0; i <= SIDES; i++) {
    const angle = (i / SIDES) * 2 * Math.PI;
    const [x, y] = [Math.cos(angle), Math.sin(angle)];
    for (const height of [0, 1]) {
      positions.push(x / 2, y / 2, height);
      normals.push(x, y, 0);
      uvs.push(i / SIDES, height);
    }
    if (i === SIDES) break;
    const foot = i * 2;
    indices.push(foot, foot + 2, foot + 3, foot, foot + 3, foot + 1);
  }
  const source: MeshSource = { name: 'cylinder', positions, normals, uvs, indices };
  return encodeMesh(source);
}
