import type { ContentOutput } from '../kit/content-group';
import { resourceFile } from '../materials/paths';
import type { PictureRow } from './picture-row';

export async function writePictures(output: ContentOutput, rows: readonly PictureRow[]): Promise<void> {
  for (const [place, draw] of rows) output.write(resourceFile(place, 'pictures'), await draw());
}
