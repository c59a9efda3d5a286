import { Mesh } from '../render/mesh';

let made: Mesh | null = null;

/** Square mesh for particles without a mesh of their own, in the x-y plane, facing +z. */
export function square(): Mesh {
  made ??= new Mesh({
    name: 'particle',
    vertexCount: 4,
    subMeshes: [{ start: 0, count: 6 }],
    min: [-0.5, -0.5, 0],
    max: [0.5, 0.5, 0],
    bones: [],
    positions: new Float32Array([-0.5, -0.5, 0, 0.5, -0.5, 0, 0.5, 0.5, 0, -0.5, 0.5, 0]),
    normals: new Int8Array([0, 0, 127, 0, 0, 0, 127, 0, 0, 0, 127, 0, 0, 0, 127, 0]),
    uvs: new Float32Array([0, 0, 1, 0, 1, 1, 0, 1]),
    colors: null,
    skin: null,
    indices: new Uint16Array([0, 1, 2, 0, 2, 3]),
  });
  return made;
}
