import type { Material } from '../materials/material';
import { programName } from './program-name';

/** Room for a look: two inputs of four numbers each. */
export const LOOK_SIZE = 8;

const COMPONENTS = ['x', 'y', 'z', 'w'];

/**
 * Lets a program read the values of a look under their own names. Vectors come first and fill an input each; numbers
 * and switches follow. The order is that of `writeLook`.
 */
export function lookDefines(look: readonly string[], material: Material): string {
  let text = '';
  let at = 0;
  for (const name of look) {
    const isVector = material.values.getVector(name) !== null;
    const input = `v_Look${at >> 2}`;
    const value = isVector ? input : `${input}.${COMPONENTS[at & 3]}`;
    text += `#define ${programName(name)} ${isVector || material.values.getNumber(name) !== null ? value : `(${value} > 0.5)`}\n`;
    at += isVector ? 4 : 1;
  }
  if (at > LOOK_SIZE) throw new Error(`The look of "${material.shaderName}" is too large`);
  return text;
}

/** The numbers that an instance of this material carries. */
export function writeLook(look: readonly string[], material: Material, out: Float32Array, at: number): void {
  for (let i = 0; i < look.length; i++) {
    const name = look[i];
    const vector = material.values.getVector(name);
    if (vector) {
      out[at++] = vector.x;
      out[at++] = vector.y;
      out[at++] = vector.z;
      out[at++] = vector.w;
    } else {
      out[at++] = material.values.getNumber(name) ?? (material.hasDefine(name) ? 1 : 0);
    }
  }
}
