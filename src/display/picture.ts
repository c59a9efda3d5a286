import { CompressedPicture } from '../engine';
import type { Box } from './box';
import { CompressedSource, ImageSource, Rectangle, Texture } from './pixi';

/** A decoded image, or a part of one, that nodes can show. */
export type Picture = Texture;
export type PictureContent = HTMLImageElement | HTMLCanvasElement | ImageBitmap;

const known = new WeakMap<object, Picture>();

/** Returns the picture of a decoded image: always the same one, so that the image is uploaded only once. */
export function pictureOf(content: PictureContent | CompressedPicture): Picture {
  let picture = known.get(content);
  if (!picture) {
    const isCompressed = content instanceof CompressedPicture;
    const source = isCompressed ? compressedSource(content) : new ImageSource({ resource: content });
    picture = new Texture({ source });
    known.set(content, picture);
  }
  return picture;
}

/** Block sizes of the compressed texture formats, in the order of their WebGL constants from `FIRST_FORMAT` on. */
const BLOCKS = '4x4 5x4 5x5 6x5 6x6 8x5 8x6 8x8 10x5 10x6 10x8 10x10 12x10 12x12'.split(' ');
const FIRST_FORMAT = 0x93b0;

function compressedSource({ width, height, format, levels }: CompressedPicture): CompressedSource {
  const block = BLOCKS[format - FIRST_FORMAT] as '4x4';
  const alphaMode = 'no-premultiply-alpha';
  return new CompressedSource({
    width,
    height,
    format: `astc-${block}-unorm`,
    alphaMode,
    resource: [levels[0]],
  });
}

/** Creates a picture from a part of an atlas; both share one texture on the GPU. */
export function cutPicture(atlas: Picture, { x, y, width, height }: Readonly<Box>): Picture {
  return new Texture({ source: atlas.source, frame: new Rectangle(x, y, width, height) });
}
