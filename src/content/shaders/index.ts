import { readFileSync } from 'node:fs';
import { encodeShaderText, SHADER_TEXT_FILE } from '../../scene3d';
import type { ContentGroup } from '../kit/content-group';

/** Shader files in this folder, without extension, by the key under which the game looks up their text. */
const RECORDS: Record<string, string[]> = {
  ToonLite1: ['toon.vert', 'toon-lite-1.frag'],
  ToonLite2: ['toon.vert', 'toon-lite-2.frag'],
  ToonGlass: ['toon.vert', 'toon-glass.frag'],
  ToonJade: ['toon.vert', 'toon-jade.frag'],
  ToonWater1: ['toon.vert', 'toon-water-1.frag'],
  ToonWater2: ['plain.vert', 'toon-water-2.frag'],
  ToonShield: ['plain.vert', 'toon-shield.frag'],
  ToonShield_1: ['toon-shield-1.frag'],
  ToonSkyBox: ['toon-sky-box.vert', 'toon-sky-box.frag'],
  Outline: ['outline.vert', 'outline.frag'],
  OccGlow: ['occ-glow.vert', 'occ-glow.frag'],
  OccOutlineStencil: ['plain.vert', 'occ-stencil.frag'],
  OccOutline: ['occ-fill.vert', 'occ-outline.frag'],
  OccFill: ['occ-fill.vert', 'occ-outline.frag'],
  OccBehind: ['plain.vert', 'occ-behind.frag'],
  OccFront: ['plain.vert', 'occ-front.frag'],
  ToonLite1Water_0: ['water-view-declare', 'water-view-begin'],
  ToonLite1Water_1: ['water-view-base', 'water-view-end'],
  ToonLite1Water_2: ['toon.vert', 'water-view-back.frag'],
  BPOutLineShader: ['lit-outline.vert', 'lit-outline.frag'],
  BPEdgeLightShader: ['edge-light-declare', 'edge-light'],
  TrailSmokeShader: ['trail-smoke-declare', 'trail-smoke'],
  ShTA0: ['trail-fire-declare', 'trail-fire'],
  UnlitAnim: ['unlit-anim.vert', 'unlit-anim.frag'],
  UnlitText: ['unlit-text.vert', 'unlit-text.frag'],
  _Tween: ['tween'],
  _Sprite: ['sprite-place'],
  _Text: ['text'],
  _ToonLight: ['toon-light'],
  _Emission: ['emission'],
  _Dissolve: ['dissolve'],
  _Fog: ['fog'],
  _LightMap: ['light-map'],
  _LightMapVS: ['light-map.vert'],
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

/** Reads a shader file without comments and indentation. Marks such as "// @begin" stay: variants insert code there. */
function readProgram(name: string): string {
  const text = readFileSync(new URL(`${name}.glsl`, import.meta.url), 'utf8');
  return text.replace(/^\s*\/\/(?! @).*\n/gm, '').replace(/^\s+/gm, '');
}
