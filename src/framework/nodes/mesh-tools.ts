import { Vec3, type Xyz } from '../../engine';
import { Mesh } from '../../scene3d';

/** Vertex attributes besides position and normal. */
interface VertexLayout {
  uvs?: boolean;
  colors?: boolean;
}

const sides = [new Vec3(), new Vec3()];
const sum = new Vec3();

export class MeshTools {
  /** Creates a mesh from points, with a sub-mesh for each list of indices. Normals, UVs and colours are 0. */
  static FromPoints(layout: VertexLayout, points: readonly Xyz[], indexLists: readonly number[][]): Mesh {
    const [min, max] = [Infinity, -Infinity].map((value): [number, number, number] => [value, value, value]);
    const positions = new Float32Array(points.length * 3);
    points.forEach(({ x, y, z }, at) => {
      [x, y, z].forEach((value, k) => {
        positions[at * 3 + k] = value;
        min[k] = Math.min(min[k], value);
        max[k] = Math.max(max[k], value);
      });
    });
    let start = 0;
    const subMeshes = indexLists.map(({ length: count }) => {
      start += count;
      return { start: start - count, count };
    });
    return new Mesh({
      name: 'points',
      vertexCount: points.length,
      subMeshes,
      min,
      max,
      bones: [],
      positions,
      normals: new Int8Array(points.length * 4),
      uvs: layout.uvs ? new Float32Array(points.length * 2) : null,
      colors: layout.colors ? new Uint8Array(points.length * 4) : null,
      skin: null,
      indices: Uint16Array.from(indexLists.flat()),
    });
  }

  /** Sets each vertex normal to the mean normal of the adjacent triangles. */
  static SmoothNormals(mesh: Mesh): void {
    const { positions, normals, indices, vertexCount } = mesh.data;
    const sums = new Float32Array(vertexCount * 3);
    for (let i = 0; i + 2 < indices.length; i += 3) {
      const [a, b, c] = [indices[i], indices[i + 1], indices[i + 2]];
      [b, c].forEach((corner, side) => {
        const [x, y, z] = [0, 1, 2].map((k) => positions[corner * 3 + k] - positions[a * 3 + k]);
        sides[side].setValue(x, y, z);
      });
      Vec3.cross(sides[0], sides[1], sum);
      Vec3.normalize(sum, sum);
      for (const corner of [a, b, c]) {
        sums[corner * 3] += sum.x;
        sums[corner * 3 + 1] += sum.y;
        sums[corner * 3 + 2] += sum.z;
      }
    }
    for (let i = 0; i < vertexCount; i++) {
      sum.fromArray(sums, i * 3);
      Vec3.normalize(sum, sum);
      normals.set([sum.x * 127, sum.y * 127, sum.z * 127], i * 4);
    }
    mesh.changed();
  }
}
