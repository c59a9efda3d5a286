import { readFileSync } from 'node:fs';
import { encodeShaderText, SHADER_TEXT_FILE } from '../../scene3d';
import type { ContentGroup } from '../kit/content-group';

/** Programs of the game's materials by key; each part is a file of this folder. */
const RECORDS: Record<string, string[]> = {
  ToonLite1: ['toon-lite-1.vert', 'toon-lite-1.frag'],
  _Fog: ['fog'],
  UG: ['ug'],
};

export const group: ContentGroup = {
  start: true,
  uses: ['scene3d/files'],
  build(output) {
    const records = Object.entries(RECORDS).map(([key, files]) => [key, files.map(readProgram)]);
    output.write(SHADER_TEXT_FILE, encodeShaderText(Object.fromEntries(records)));
  },
};

function readProgram(name: string): string {
  return readFileSync(new URL(`${name}.glsl`, import.meta.url), 'utf8');
}
