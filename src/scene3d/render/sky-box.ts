import type { Batch } from './batches/batch';
import type { DrawList, Placer } from './draw-list';
import type { Material } from './materials/material';
import { Mesh } from './mesh';

// Corners of a cube: the bits of their index give the signs of x, y and z. `FACES` has two triangles for each side.
const CORNERS = [0, 1, 2, 3, 4, 5, 6, 7].flatMap((i) => [i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1]);
const FACES = [
  0, 1, 3, 0, 3, 2, 5, 4, 6, 5, 6, 7, 4, 0, 2, 4, 2, 6, 1, 5, 7, 1, 7, 3, 2, 3, 7, 2, 7, 6, 4, 5, 1, 4, 1, 0,
];

const PLACE = [1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1];

/** Box around the camera that shows the sky. */
export class SkyBox implements Placer {
  private readonly mesh = new Mesh({
    name: 'sky',
    vertexCount: 8,
    subMeshes: [{ start: 0, count: FACES.length }],
    min: [-1, -1, -1],
    max: [1, 1, 1],
    bones: [],
    positions: new Float32Array(CORNERS),
    normals: new Int8Array(32),
    uvs: null,
    colors: null,
    skin: null,
    indices: new Uint16Array(FACES),
  });

  collect(list: DrawList, sky: Material): void {
    list.add(this, 0, list.batchFor(this.mesh, 0, sky, null), 0);
  }

  place(batch: Batch): void {
    batch.add(PLACE, 0);
  }
}
