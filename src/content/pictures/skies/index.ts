/*
 * Paints skies pixel by pixel and writes them as cube faces with a list file. Each pixel becomes a
 * direction, then two angles, for which the painter blends the air colours and lets the layers
 * paint over the result in turn.
 */
import type { SkyFile } from '../../../scene3d';
import type { ContentOutput } from '../../kit/content-group';
import { pixelPicture } from '../../kit/picture';
import { resourceFile } from '../../materials/paths';
import { colorOf, mixColors } from '../painting/shade';
import { cloudSea } from './cloud-sea';
import { cloudLayer } from './clouds';
import { FACES, type Face } from './faces';
import { hillLayer } from './hills';
import { SKY_LOOKS } from './looks';
import type { SkyLook } from './sky-look';

const EDGE = 768;
const degrees = 180 / Math.PI;

/** Writes skies: for each, the pictures of its cube's faces and a file that lists them. */
export async function writeSkies(output: ContentOutput, places: (keyof typeof SKY_LOOKS)[]): Promise<void> {
  for (const place of places) {
    const path = resourceFile(`runner/skies/${place}`, '');
    // Each face gets a new painter, but the layers are seeded, so clouds and hills match across
    // the edges of the cube.
    for (const face of Object.keys(FACES) as Face[])
      output.write(`${path}_${face}.jpg`, await paintFace(face, skyPainter(SKY_LOOKS[place])));
    // Cuts off the folder, because the list file is written next to the pictures.
    const picture = (face: Face) => `${path.slice(path.lastIndexOf('/') + 1)}_${face}.jpg`;
    const side = picture('PositiveZ');
    const file: SkyFile = {
      front: side,
      back: side,
      left: side,
      right: side,
      up: picture('PositiveY'),
      down: picture('NegativeY'),
    };
    output.json(`${path}.ltc`, file);
  }
}

type ColorAt = (side: number, height: number) => number[];

function paintFace(face: Face, colorAt: ColorAt): Promise<Uint8Array> {
  const pixels = new Uint8ClampedArray(EDGE * EDGE * 4);
  for (let i = 0; i < EDGE * EDGE; i++) {
    // The half pixel samples the centre, so values stay just inside -1 to 1.
    const a = ((i % EDGE) + 0.5) / (EDGE / 2) - 1;
    const b = (Math.floor(i / EDGE) + 0.5) / (EDGE / 2) - 1;
    const [x, y, z] = FACES[face](a, b);
    const [red, green, blue] = colorAt(Math.atan2(x, z) * degrees, Math.atan2(y, Math.hypot(x, z)) * degrees);
    // Channels run from 0 to 1; the clamped array rounds them and limits overshoot.
    pixels[i * 4] = red * 255;
    pixels[i * 4 + 1] = green * 255;
    pixels[i * 4 + 2] = blue * 255;
    pixels[i * 4 + 3] = 255;
  }
  return pixelPicture(pixels, EDGE, EDGE, 'jpg');
}

function skyPainter({ air, ranges, clouds, sea }: SkyLook): ColorAt {
  const heights = air.map(([height]) => height);
  const colors = air.map(([, color]) => colorOf(color));
  // Later layers cover earlier ones: the cloud sea lies at the back and the hills hide the clouds.
  const layers = [...(sea ? [cloudSea(sea)] : []), ...clouds.map(cloudLayer), ...ranges.map(hillLayer)];
  return (side, height) => {
    // Needs `air` sorted upwards. In the sunny sky, height 9 lies between 5 and 13, so part is
    // 0.5. Below the first height the first colour holds, above the last height the last one.
    const above = heights.findIndex((from) => from > height);
    let color = colors[above < 0 ? colors.length - 1 : Math.max(0, above - 1)];
    if (above > 0) {
      const part = (height - heights[above - 1]) / (heights[above] - heights[above - 1]);
      color = mixColors(color, colors[above], part);
    }
    for (const layer of layers) color = layer(side, height, color);
    return color;
  };
}
