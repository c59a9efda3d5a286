import type { MeshBuilder } from '../kit/shapes/mesh-builder';
import type { NodePlace, PieceMesh } from './piece-mesh';

/** A mesh in units of its own: its nodes size it. */
export type PlainRow = (name: string) => MeshBuilder;

/** A mesh that fills a certain node of a piece, built as it stands there. */
export interface FittedRow {
  build(mesh: PieceMesh): void;
  place: NodePlace;
}

/** The meshes that a content group writes. */
export interface MeshTable {
  plain: Record<string, PlainRow>;
  fitted: Record<string, FittedRow>;
}
