import * as W from '../../framework';
import type { Node3D } from '../../scene3d';

/** No level can stand without it. */
export class MissingContent extends Error {
  constructor(id: number) {
    super(`Resource ${id} cannot be had`);
  }
}

/**
 * One level, from its first request to its end. Pieces arrive at any time and in any order; what arrives after the
 * end goes back to where it came from. Everything that answers late (videos, timers) asks `over` first.
 */
export class LevelBuild {
  over = false;

  /**
   * Borrows a piece: inside the call when it is there, else later; null when it cannot be had. After so many frames
   * it goes back by itself.
   */
  G(id: number, done: (piece: Node3D | null) => void, frames?: number): void {
    W.Mem.G({ id, sd: frames }, null, (piece: Node3D | null) => {
      if (this.over) giveBack(piece);
      else done(piece);
    });
  }

  /** The same as a promise; null also when the level has ended meanwhile. */
  async g(id: number): Promise<Node3D | null> {
    const piece = await W.Mem.g<Node3D>({ id });
    if (!this.over) return piece;
    giveBack(piece);
    return null;
  }

  /** Waits for what no level can stand without. */
  async need(...ids: number[]): Promise<void> {
    const made = await Promise.all(ids.map((id) => W.LM.c(id)));
    const missing = ids.find((_, i) => !made[i]);
    if (missing && !this.over) throw new MissingContent(missing);
  }

  /** Several at once, in the order of the ids. Some may be here already when the level ends: those go back, too. */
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
