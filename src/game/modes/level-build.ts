import * as W from '../../framework';
import type { Node3D } from '../../scene3d';

/** Thrown when a resource that the level needs can't be loaded. */
export class MissingContent extends Error {
  constructor(id: number) {
    super(`Resource ${id} cannot be had`);
  }
}

/**
 * Loads the pieces of one level, which are pooled nodes. Pieces that arrive after the level has ended return to their
 * pools. `over` is true from then on: callbacks that may come later, for example from a video or a timer, must check
 * it.
 */
export class LevelBuild {
  over = false;

  /**
   * Takes a piece from its pool and passes it to `done`, at once if it is loaded. `done` gets null if loading fails,
   * and isn't called if the level ends first. After `frames` frames the piece returns to its pool.
   */
  G(id: number, done: (piece: Node3D | null) => void, frames?: number): void {
    W.Mem.G({ id, sd: frames }, null, (piece: Node3D | null) => {
      if (this.over) giveBack(piece);
      else done(piece);
    });
  }

  /**
   * Takes a piece from its pool, loading it first if needed. Resolves to null if loading fails or the level ends
   * meanwhile.
   */
  async g(id: number): Promise<Node3D | null> {
    const piece = await W.Mem.g<Node3D>({ id });
    if (!this.over) return piece;
    giveBack(piece);
    return null;
  }

  /** Loads resources; throws `MissingContent` if one of them can't be loaded. */
  async need(...ids: number[]): Promise<void> {
    const made = await Promise.all(ids.map((id) => W.LM.c(id)));
    const missing = ids.find((_, i) => !made[i]);
    if (missing && !this.over) throw new MissingContent(missing);
  }

  /**
   * Takes several pieces from their pools, in the order of the ids. The result contains only nulls if the level ends
   * before all are loaded.
   */
  async all(ids: readonly number[]): Promise<(Node3D | null)[]> {
    const pieces = await Promise.all(ids.map((id) => this.g(id)));
    if (!this.over) return pieces;
    pieces.forEach(giveBack);
    return pieces.map(() => null);
  }
}

function giveBack(piece: Node3D | null): void {
  if (piece) W.Mem.rec(piece, { self: true, rcom: true });
}
