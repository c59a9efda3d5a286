import type { MeshBuilder } from '../kit/shapes/mesh-builder';
import type { NodePlace, PieceMesh } from './piece-mesh';

/** Builds a mesh that several nodes can show, each with its own scale. */
export type PlainRow = (name: string) => MeshBuilder;

/** A mesh for one particular node. `build` works in the parent's coordinates; `place` is the node's transform. */
export interface FittedRow {
  build(mesh: PieceMesh): void;
  place: NodePlace;
}

/** All meshes of a content group, by name. */
export interface MeshTable {
  plain: Record<string, PlainRow>;
  fitted: Record<string, FittedRow>;
}
