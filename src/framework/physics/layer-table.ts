import type { LayerTable } from '../../scene3d';

/** Which collision layers meet, by layer number. */
export interface LayerRules {
  /** Place of the layer in the table. */
  phy_li: Record<number, number>;
  /** The layer's own bit, and the bits of all layers that it meets. */
  phy_g: Record<number, number>;
  phy_m: Record<number, number>;
  /** Layer number by name, and name by number. */
  phy_n: Record<string, number>;
  phy_ln: Record<number, string>;
  /** By place in the table: do these two meet? */
  phy_lm: boolean[][];
}

/**
 * Reads a scene's layer table. A layer's bit follows its place in the table, not its number. Each row of the matrix
 * lists the layers from the last one back to the row's own; the other half mirrors it.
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
    // Unused layers have no name worth the word.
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
