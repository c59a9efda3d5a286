import sharp from 'sharp';
import type { ContentGroup } from '../kit/content-group';
import { gradientDefinitions } from '../screens/art/drawing';
import { titlePicture } from '../screens/art/scenery';

/** Writes the image that the page shows while scripts load: the loading screen's picture, in fewer colours. */
export const group: ContentGroup = {
  start: true,
  async build(output) {
    const { width, height, body } = titlePicture;
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${gradientDefinitions()}${body}</svg>`;
    const picture = await sharp(Buffer.from(svg))
      .flatten()
      .png({ palette: true, colours: 192, dither: 0.8, compressionLevel: 9 })
      .toBuffer();
    output.write('loading/Loading_atlas_qp1ajk.png', picture);
  },
};
