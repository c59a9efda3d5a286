import type { MaterialRow } from './kinds';
import { relativePath } from './paths';
import { DIGITS } from './tables/digits';
import { PARTICLES } from './tables/particles';
import { SKIES } from './tables/skies';
import { TOWER } from './tables/tower';
import { SHARED, TRACK } from './tables/track';
import { WAR } from './tables/war';

/** All materials except those of the soldiers. */
export const MATERIALS: readonly MaterialRow[] = [
  ...DIGITS,
  ...TRACK,
  ...SHARED,
  ...WAR,
  ...TOWER,
  ...PARTICLES,
  ...SKIES,
];

/** Path of a material relative to the file `from`. Names of particle materials have a folder: "large/effect_glow". */
export function material(from: string, name: string): string {
  const found = MATERIALS.filter(({ path }) => path.endsWith(`/${name}.lmat`));
  if (found.length !== 1) throw new Error(`${found.length} materials are called "${name}"`);
  return relativePath(from, found[0].path);
}
