import { expect, test } from 'vitest';
import { MeshTools } from './mesh-tools';

test('normals point outwards and are smoothed at a shared edge', () => {
  // Two adjacent sides of a block, facing +z and +x.
  const points = [
    [0, 0, 0],
    [1, 0, 0],
    [1, 1, 0],
    [0, 1, 0],
    [1, 0, -1],
    [1, 1, -1],
  ].map(([x, y, z]) => ({ x, y, z }));
  const mesh = MeshTools.FromPoints({}, points, [
    [0, 1, 2, 0, 2, 3],
    [1, 4, 5, 1, 5, 2],
  ]);
  expect([mesh.subMeshes, mesh.radius]).toEqual([
    [
      { start: 0, count: 6 },
      { start: 6, count: 6 },
    ],
    expect.closeTo(Math.sqrt(3) / 2),
  ]);
  const before = mesh.version;
  MeshTools.SmoothNormals(mesh);
  const normal = (vertex: number) => [...mesh.data.normals.slice(vertex * 4, vertex * 4 + 3)];
  expect([normal(0), normal(4)]).toEqual([
    [0, 0, 127],
    [127, 0, 0],
  ]);
  expect([normal(1)[0] > 50, normal(1)[1], normal(1)[2] > 50]).toEqual([true, 0, true]);
  expect(mesh.version).toBe(before + 1);
});
