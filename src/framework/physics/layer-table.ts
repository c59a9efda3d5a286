import type { LayerTable } from '../../scene3d';

/** Collision layers of a scene, and which of them collide. */
export interface LayerRules {
  /** Index of each layer in the layer table, by layer number. */
  phy_li: Record<number, number>;
  /** By layer number: the layer's own bit (`phy_g`), and the mask of the layers it collides with (`phy_m`). */
  phy_g: Record<number, number>;
  phy_m: Record<number, number>;
  /** Layer numbers by name (`phy_n`), and names by layer number (`phy_ln`). */
  phy_n: Record<string, number>;
  phy_ln: Record<number, string>;
  /** Whether two layers collide, by their indices in the layer table. */
  phy_lm: boolean[][];
}

/**
 * Reads a scene's layer table. A layer's bit depends on its index in the table, not on its number. `lm` says which
 * layers collide, as half of a symmetric matrix: each row goes from the last layer to the row's own.
 */
export function readLayerTable({ li, ln, lm }: LayerTable): LayerRules {
  const count = li.length;
  const rules: LayerRules = {
    phy_li: {},
    phy_g: {},
    phy_m: {},
    phy_n: {},
    phy_ln: {},
    phy_lm: li.map(() => new Array<boolean>(count).fill(false)),
  };
  li.forEach((layer, place) => {
    rules.phy_li[layer] = place;
    rules.phy_g[layer] = 1 << place;
    // Names of unused layers have fewer than two letters.
    if (ln[place].length < 2) return;
    rules.phy_n[ln[place]] = layer;
    rules.phy_ln[layer] = ln[place];
  });
  let at = 0;
  for (let row = 0; row < count; row++) {
    for (let other = count - 1; other >= row; other--) {
      const meet = lm[at++] === '1';
      rules.phy_lm[row][other] = meet;
      rules.phy_lm[other][row] = meet;
    }
  }
  li.forEach((layer, place) => {
    rules.phy_m[layer] = li.reduce(
      (mask, other, otherPlace) => (rules.phy_lm[place][otherPlace] ? mask | rules.phy_g[other] : mask),
      0,
    );
  });
  return rules;
}
