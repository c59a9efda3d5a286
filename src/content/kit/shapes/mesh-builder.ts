import type { MeshSource, Triple } from '../../../scene3d';
import { cross, dot, minus, unit } from '../vectors';
import type { Shape } from './shape';

export interface Surface {
  /** Texture coordinates, 0 to 1 from the bottom left. */
  uv?(point: Triple, normal: Triple): [u: number, v: number];
  /** Edges sharper than this angle in degrees get no smooth normals; 60 by default. */
  crease?: number;
  /** For skinned meshes: the indices of two bones, and the weight of the second (0 to 1). */
  bones?(point: Triple): [first: number, second: number, share: number];
}

/** Combines shapes into one mesh with smooth normals. Each sub-mesh has its own material. */
export class MeshBuilder {
  private readonly positions: number[] = [];
  private readonly normals: number[] = [];
  private readonly uvs: number[] = [];
  private readonly boneIndices: number[] = [];
  private readonly secondWeights: number[] = [];
  private readonly subMeshes: number[][] = [];

  constructor(
    private readonly name: string,
    private readonly boneNames?: string[],
  ) {}

  add(shape: Shape, surface: Surface = {}, subMesh = 0): this {
    for (let i = this.subMeshes.length; i <= subMesh; i++) this.subMeshes.push([]);
    const indices = this.subMeshes[subMesh];
    const known = new Map<string, number>();
    const normals = cornerNormals(shape, surface.crease ?? 60);
    shape.faces.forEach((face, f) => {
      const corners = face.map((point, c) => {
        const normal = normals[f][c];
        // Corners with nearly the same normal share a vertex.
        const key = `${point} ${normal.map((value) => Math.round(value * 10))}`;
        let vertex = known.get(key);
        if (vertex === undefined) {
          vertex = this.vertex(shape.points[point], normal, surface);
          known.set(key, vertex);
        }
        return vertex;
      });
      for (let i = 2; i < corners.length; i++) indices.push(corners[0], corners[i - 1], corners[i]);
    });
    return this;
  }

  /** The finished mesh, as input for `encodeMesh`. */
  get source(): MeshSource {
    const source: MeshSource = {
      name: this.name,
      positions: this.positions,
      normals: this.normals,
      uvs: this.uvs,
      indices: this.subMeshes.flat(),
      subMeshes: this.subMeshes.map((indices) => indices.length),
    };
    if (!this.boneNames) return source;
    const { boneNames: bones, boneIndices, secondWeights } = this;
    return { ...source, bones, boneIndices, secondWeights };
  }

  private vertex(point: Triple, normal: Triple, surface: Surface): number {
    this.positions.push(...point);
    this.normals.push(...normal);
    this.uvs.push(...(surface.uv?.(point, normal) ?? [0, 0]));
    if (this.boneNames) {
      const [first, second, share] = surface.bones?.(point) ?? [0, 0, 0];
      this.boneIndices.push(first, second);
      this.secondWeights.push(share);
    }
    return this.positions.length / 3 - 1;
  }
}

/** Normals by face and corner: smooth across edges of up to `crease` degrees, hard across sharper ones. */
function cornerNormals({ points, faces }: Shape, crease: number): Triple[][] {
  const limit = Math.cos((crease * Math.PI) / 180);
  const areas = faces.map((face) => areaVector(face.map((corner) => points[corner])));
  const units = areas.map(unit);
  const around = new Map<string, number[]>();
  const keys = points.map((point) => point.map((value) => Math.round(value * 1e4)).join(' '));
  faces.forEach((face, f) => {
    for (const corner of face) {
      const list = around.get(keys[corner]);
      if (list) list.push(f);
      else around.set(keys[corner], [f]);
    }
  });
  return faces.map((face, f) =>
    face.map((corner) => {
      const sum: Triple = [0, 0, 0];
      for (const other of around.get(keys[corner])!) {
        if (dot(units[f], units[other]) < limit) continue;
        for (let axis = 0; axis < 3; axis++) sum[axis] += areas[other][axis];
      }
      return unit(sum);
    }),
  );
}

/** Vector along the face's normal; its length is twice the face's area. */
function areaVector(corners: Triple[]): Triple {
  const sum: Triple = [0, 0, 0];
  for (let i = 2; i < corners.length; i++) {
    const part = cross(minus(corners[i - 1], corners[0]), minus(corners[i], corners[0]));
    for (let axis = 0; axis < 3; axis++) sum[axis] += part[axis];
  }
  return sum;
}
