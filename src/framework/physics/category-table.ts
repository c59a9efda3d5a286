import type { LayerRules } from './layer-table';

const suffix = /_(category|group|mask)$/;

/**
 * Reads collision layers from a record with two entries for each: `<name>_category` (or `<name>_group`) has the layer's
 * own bit, whose position is the layer's number; `<name>_mask` has the bits of the layers it collides with. If any
 * entry is missing, no layers are returned.
 */
export function readCategoryTable(record: Record<string, number>): LayerRules {
  const rules: LayerRules = { phy_li: {}, phy_g: {}, phy_m: {}, phy_n: {}, phy_ln: {}, phy_lm: [] };
  const bits = new Map<string, number>();
  const masks = new Map<string, number>();
  for (const [key, value] of Object.entries(record)) {
    const kind = suffix.exec(key)?.[1];
    if (kind) (kind === 'mask' ? masks : bits).set(key.replace(suffix, ''), value);
  }
  if (bits.size !== masks.size || [...bits.keys()].some((name) => !masks.has(name))) return rules;

  for (const [name, bit] of bits) {
    const layer = Math.log2(bit);
    rules.phy_n[name] = layer;
    rules.phy_ln[layer] = name;
  }
  const count = Math.max(-1, ...Object.values(rules.phy_n)) + 1;
  for (let layer = 0; layer < count; layer++) {
    rules.phy_li[layer] = layer;
    rules.phy_g[layer] = 1 << layer;
    rules.phy_m[layer] = 0;
    rules.phy_lm.push(new Array<boolean>(count).fill(false));
  }
  for (const [name, mask] of masks) {
    const layer = rules.phy_n[name];
    rules.phy_m[layer] = mask;
    for (const [other, bit] of bits) {
      if ((mask & bit) === 0) continue;
      const otherLayer = rules.phy_n[other];
      rules.phy_lm[layer][otherLayer] = true;
      rules.phy_lm[otherLayer][layer] = true;
    }
  }
  return rules;
}
