import type { ContentOutput } from '../kit/content-group';
import { jpg } from '../kit/picture';
import { resourceFile } from '../materials/paths';
import type { Palette } from '../soldiers/look/palette';
import type { PictureRow } from './picture-row';

export async function writePictures(output: ContentOutput, rows: readonly PictureRow[]): Promise<void> {
  for (const [place, draw] of rows) output.write(resourceFile(place, 'pictures'), await draw());
}

export const paletteRow = (place: string, palette: Palette): PictureRow => [
  place,
  () => jpg(palette.draw(), 92),
];
