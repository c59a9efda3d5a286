import type { Material } from '../materials/material';
import { programName } from './program-name';

/** Material value or define stored for each instance, so that materials which differ only in it share a batch. */
export interface LookValue {
  name: string;
  kind: 'vector' | 'number' | 'switch';
}

/** Room for per-instance material values: two attributes of four numbers each. */
const LOOK_SIZE = 8;

const COMPONENTS = ['x', 'y', 'z', 'w'];

/** `#define` lines that name the per-instance values for shaders. Vectors must come first: each fills an attribute. */
export function lookDefines(look: readonly LookValue[]): string {
  let text = '';
  let at = 0;
  for (const { name, kind } of look) {
    const input = `v_Look${at >> 2}`;
    const number = `${input}.${COMPONENTS[at & 3]}`;
    const value = { vector: input, number, switch: `(${number} > 0.5)` }[kind];
    text += `#define ${programName(name)} ${value}\n`;
    at += kind === 'vector' ? 4 : 1;
  }
  if (at > LOOK_SIZE) throw new Error(`The look with "${look[0].name}" is too large`);
  return text;
}

/** Writes a material's per-instance values to `out`, in the order of `lookDefines`. */
export function writeLook(
  look: readonly LookValue[],
  material: Material,
  out: Float32Array,
  at: number,
): void {
  for (let i = 0; i < look.length; i++) {
    const { name, kind } = look[i];
    if (kind === 'vector') {
      const vector = material.values.getVector(name)!;
      out[at++] = vector.x;
      out[at++] = vector.y;
      out[at++] = vector.z;
      out[at++] = vector.w;
    } else {
      out[at++] =
        kind === 'number' ? (material.values.getNumber(name) ?? 0) : material.hasDefine(name) ? 1 : 0;
    }
  }
}
