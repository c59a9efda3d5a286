import type { ColliderRecord, NodeRecord, Quadruple, ShapeRecord, Triple } from '../../scene3d';
import { material } from '../materials';
import { type FittedMesh, type MeshName, mesh, placeFor } from '../meshes';
import { resourcePath } from '../registry';
import { collider, meshNode, type NodeValues } from './tree';

/** Layer of everything on the track that soldiers can touch. */
export const PROP = 7;
/** Layer of those who can be met. */
export const ROLE = 8;

/** The picture of a flat mesh faces the coming crowd. */
export const UPRIGHT: Quadruple = [0, Math.SQRT1_2, -Math.SQRT1_2, 0];

/** The file of a piece: knows how to name what it shows. */
export class PieceFile {
  readonly path: string;

  constructor(id: number) {
    this.path = resourcePath(id);
  }

  part(
    name: string,
    shown: MeshName,
    materials: string | string[],
    values: NodeValues = {},
    child: NodeRecord[] = [],
  ): NodeRecord {
    return meshNode(
      name,
      mesh(this.path, shown),
      [materials].flat().map((each) => this.material(each)),
      values,
      child,
    );
  }

  /** A mesh in the place for which it was built. */
  fitted(
    name: string,
    shown: FittedMesh,
    materials: string | string[],
    child: NodeRecord[] = [],
  ): NodeRecord {
    return this.part(
      name,
      shown,
      materials,
      { layer: shown.startsWith('map') ? 0 : PROP, ...placeFor(shown) },
      child,
    );
  }

  material(name: string): string {
    return material(this.path, name);
  }
}

/** What soldiers run into. */
export const solid = (...shapes: ShapeRecord[]): { components: ColliderRecord[] } => ({
  components: [collider(false, ...shapes)],
});

export const ORIGIN: Triple = [0, 0, 0];
