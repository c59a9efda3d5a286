import type { Design } from '../designs/design';
import { faceLightness } from '../parts/head';
import { drawFace } from './face';
import type { Palette } from './palette';
import { ENDINGS, type ExtraPicture, extraPictures } from './toon-materials';

const DULL = 0.6;
/** Colours for polished metal and stone, which have a roughness of 0. */
const SHINY = new Set('metal gold gem blade core guard head band rim comb wing tip light'.split(' '));
/** Colours for cloth, hair and wrapped grips, which have ribs in the normal map. */
const SOFT = new Set(['hair', 'dark', 'fur', 'cape', 'lining', 'sash', 'grip']);

const EXTRA: Record<ExtraPicture, (palette: Palette) => string> = {
  rough: (palette) => palette.drawMask(DULL, (name) => (SHINY.has(name) ? 0 : DULL)),
  relief: (palette) => palette.drawRelief((name) => SOFT.has(name)),
  glow: (palette) => palette.drawMask(0, (name) => (name === 'tip' ? 0.6 : 0)),
};

/** All textures of a material as SVG, each with the suffix of its file name. */
export function skinPictures(
  material: string,
  palette: Palette,
  { mood }: Design,
): [ending: string, svg: string][] {
  const face = palette.has('skin')
    ? drawFace(mood, palette.color('skin'), palette.color('hair'), faceLightness)
    : '';
  return [
    ['', palette.draw(face)],
    ...extraPictures(material).map((kind): [string, string] => [ENDINGS[kind], EXTRA[kind](palette)]),
  ];
}
