import type { VariantLists } from '../../framework';
import { createMaterial } from '../../scene3d';
import { MATERIALS } from '../materials';
import { toonSwitches } from '../soldiers/look/toon-materials';

/** The start compiles what is listed under the first soldier, whose group it prepares. */
const LISTED_UNDER = 1001;

/** Programs of all materials, so that none is compiled when it first comes into view. */
export function shaderVariants(): VariantLists {
  const variants = new Map<string, string[]>();
  const list = (...variant: string[]) => variants.set(variant.join(), variant);
  for (const { file } of MATERIALS) {
    const { shaderName, state, defines } = createMaterial(file, []);
    const settings = [...defines];
    if (state.alphaTest) settings.push('ALPHATEST');
    if (state.blend === 0) settings.push('OPAQUE');
    list(shaderName, ...settings.sort());
  }
  for (const switches of toonSwitches()) list('ToonLite1', 'BONE', ...switches);
  list('FootShadow');
  // What fallen soldiers wear.
  list('BLINNPHONG', 'BONE', 'OPAQUE', 'SPECULAR');

  const s = [...new Set([...variants.values()].map(([shader]) => shader))];
  const d = [...new Set([...variants.values()].flatMap(([, ...settings]) => settings))];
  const l = [...variants.values()].map(([shader, ...settings]) => [
    LISTED_UNDER,
    s.indexOf(shader),
    0,
    0,
    ...settings.map((name) => d.indexOf(name)),
  ]);
  return { s, d, l };
}
