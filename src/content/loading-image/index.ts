import sharp from 'sharp';
import type { ContentGroup } from '../kit/content-group';
import { gradientDefinitions } from '../screens/art/drawing';
import { titlePicture } from '../screens/art/scenery';

/** The page's first sight, the same as the loading screen behind it. Few colours: it must be there at once. */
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
