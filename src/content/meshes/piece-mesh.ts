import { encodeMesh, type MeshSource, type Quadruple, type Triple } from '../../scene3d';
import { MeshBuilder, type Surface } from '../kit/shapes/mesh-builder';
import type { Shape } from '../kit/shapes/shape';
import { turned } from '../kit/turns';
import { minus, unit } from '../kit/vectors';
import type { Palette } from '../soldiers/look/palette';
import { lightness } from '../soldiers/parts/figure';

/** Position, rotation and scale of the node that shows a mesh. */
export interface NodePlace {
  at?: Triple;
  rotation?: Quadruple;
  scale?: Triple;
}

/** Builds the mesh of a node. Shapes are added in the parent's coordinates; `file` converts them to the node's own. */
export class PieceMesh {
  readonly builder: MeshBuilder;
  /** Index of the bone that moves the shapes added next. Only for skinned meshes. */
  bone = 0;

  constructor(name: string, boneNames?: string[]) {
    this.builder = new MeshBuilder(name, boneNames);
  }

  /** Adds a shape in a palette colour, darker towards the bottom. Shapes with the same `slot` share a material. */
  add(shape: Shape, palette: Palette, color: string, slot = 0, crease?: number): this {
    const heights = shape.points.map(([, y]) => y);
    const [bottom, top] = [Math.min(...heights), Math.max(...heights)];
    const uv: Surface['uv'] = ([, y], [, up]) =>
      palette.place(color, lightness((y - bottom) / Math.max(0.001, top - bottom), up));
    const { bone } = this;
    this.builder.add(shape, { uv, crease, bones: () => [bone, bone, 0] }, slot);
    return this;
  }

  file(place: NodePlace): Uint8Array {
    return encodeMesh(intoNode(this.builder.source, place));
  }
}

function intoNode(
  source: MeshSource,
  { at = [0, 0, 0], rotation, scale = [1, 1, 1] }: NodePlace,
): MeshSource {
  const back: Quadruple = rotation ? [-rotation[0], -rotation[1], -rotation[2], rotation[3]] : [0, 0, 0, 1];
  const shrunk = (values: ArrayLike<number>, change: (value: Triple) => Triple) => {
    const list: number[] = [];
    for (let i = 0; i < values.length; i += 3) {
      const [x, y, z] = turned(change([values[i], values[i + 1], values[i + 2]]), back);
      list.push(x / scale[0], y / scale[1], z / scale[2]);
    }
    return list;
  };
  const normals = shrunk(source.normals, (normal) => normal);
  for (let i = 0; i < normals.length; i += 3) {
    normals.splice(i, 3, ...unit([normals[i], normals[i + 1], normals[i + 2]]));
  }
  return { ...source, positions: shrunk(source.positions, (point) => minus(point, at)), normals };
}
