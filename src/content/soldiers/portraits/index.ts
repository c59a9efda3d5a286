import sharp from 'sharp';
import type { Triple } from '../../../scene3d';
import { pixelPicture } from '../../kit/picture';
import { times } from '../../kit/vectors';
import { DESIGNS } from '../designs';
import { skinPictures } from '../look/skin-pictures';
import { toonMaterial } from '../look/toon-materials';
import { SOLDIER_MODELS, type SoldierModel } from '../models';
import { palettesOf } from '../write-soldier';
import { paintFigure, type Skin } from './paint';
import { posedFigure } from './posed-figure';

/** Brightness factor for golden soldiers. Portraits lack the reflections that brighten gold in the game. */
const GOLDEN = 1.6;

export const PORTRAITS = SOLDIER_MODELS.map(({ name }) => name);

/** Paints a soldier as he looks in the game, with his weapon, as a PNG. Width and height are in pixels. */
export async function paintPortrait(name: string, width: number, height: number): Promise<Buffer> {
  const model = SOLDIER_MODELS.find((other) => other.name === name)!;
  const palettes = palettesOf(model, DESIGNS[name]);
  const skins = new Map<string, Skin>();
  for (const [at, material] of model.slots.entries())
    skins.set(material, await skinOf(model, material, palettes[at]));
  const pixels = paintFigure(posedFigure(model, palettes), skins, width, height);
  return pixelPicture(pixels, width, height, 'png');
}

async function skinOf(
  { name }: SoldierModel,
  material: string,
  palette: Parameters<typeof skinPictures>[1],
): Promise<Skin> {
  const [[, svg]] = skinPictures(material, palette, DESIGNS[name]);
  const { data, info } = await sharp(Buffer.from(svg))
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  const tint = toonMaterial(material, '', () => '').vectors?._BaseTint;
  return { pixels: data, side: info.width, tint: tint ? times(tint as Triple, GOLDEN) : [1, 1, 1] };
}
