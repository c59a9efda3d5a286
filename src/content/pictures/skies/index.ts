import type { SkyFile } from '../../../scene3d';
import type { ContentOutput } from '../../kit/content-group';
import { jpg } from '../../kit/picture';
import { resourceFile } from '../../materials/paths';

const FACES: Record<keyof SkyFile, string> = {
  front: 'PositiveZ',
  back: 'NegativeZ',
  left: 'PositiveX',
  right: 'NegativeX',
  up: 'PositiveY',
  down: 'NegativeY',
};

const SKIES = { 'sunny/sky': '#35a7ff', 'sea/Sky1': '#35a7ff', 'clouds/Sky3': '#ffb7e8' };

/** Three skies of six pictures each. */
export async function writeSkies(output: ContentOutput): Promise<void> {
  for (const [name, color] of Object.entries(SKIES)) {
    const path = resourceFile(`runner/skies/${name}`, '');
    const file = {} as SkyFile;
    for (const [face, axis] of Object.entries(FACES) as [keyof SkyFile, string][]) {
      const picture = `${path}_${axis}.jpg`;
      file[face] = picture.slice(picture.lastIndexOf('/') + 1);
      output.write(
        picture,
        await jpg(
          `<svg xmlns="http://www.w3.org/2000/svg" width="16" height="16"><rect width="16" height="16" fill="${color}"/></svg>`,
        ),
      );
    }
    output.json(`${path}.ltc`, file);
  }
}
