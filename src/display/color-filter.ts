import { ColorMatrixFilter } from './pixi';

type Matrix = ColorMatrixFilter['matrix'];

const GREY_ROW = [0.3086, 0.6094, 0.082, 0, 0];

/** Recolours a node by a 4 × 5 matrix: new channel = row × (red, green, blue, alpha, 1), channels from 0 to 255. */
export class ColorFilter {
  readonly effect = new ColorMatrixFilter();

  constructor(matrix: readonly number[]) {
    // The library's channels run from 0 to 1. That only matters for the fifth column, which is added.
    this.effect.matrix = matrix.map((value, at) => (at % 5 === 4 ? value / 255 : value)) as Matrix;
  }

  static grey(): ColorFilter {
    return new ColorFilter([...GREY_ROW, ...GREY_ROW, ...GREY_ROW, 0, 0, 0, 1, 0]);
  }
}
