import type { ColliderRecord, NodeRecord, Quadruple, ShapeRecord, Triple } from '../../scene3d';
import { material } from '../materials';
import { type FittedMesh, type MeshName, mesh, placeFor } from '../meshes';
import { resourcePath } from '../registry';
import { collider, meshNode, type NodeValues } from './tree';

/** Collision layer "Prop": obstacles, pickups and other objects that soldiers can hit. */
export const PROP = 7;
/** Collision layer "Role": characters. */
export const ROLE = 8;

/** Rotation that stands a flat mesh up, so that its picture faces the approaching crowd. */
export const UPRIGHT: Quadruple = [0, Math.SQRT1_2, -Math.SQRT1_2, 0];

/** Builds the nodes for the file of one game object, e.g. a gate. */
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

  /** Node for a fitted mesh, with the position, rotation and scale for which the mesh was built. */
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

/** Node values with a static collider that reports what runs into it. */
export const solid = (...shapes: ShapeRecord[]): { components: ColliderRecord[] } => ({
  components: [collider(false, ...shapes)],
});

export const ORIGIN: Triple = [0, 0, 0];
