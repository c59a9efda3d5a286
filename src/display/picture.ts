import { CompressedPicture } from '../engine';
import type { Box } from './box';
import { CompressedSource, ImageSource, Rectangle, Texture } from './pixi';

/** A decoded picture, or a part of one, that nodes can show. */
export type Picture = Texture;
export type PictureContent = HTMLImageElement | HTMLCanvasElement | ImageBitmap;

const known = new WeakMap<object, Picture>();

/** The same content always gives the same picture, so it is uploaded once. */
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

/** Sizes of the blocks in which pictures can be compressed, in the order of their formats' numbers. */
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

/** A part of an atlas; shares the atlas's place on the graphics card. */
export function cutPicture(atlas: Picture, { x, y, width, height }: Readonly<Box>): Picture {
  return new Texture({ source: atlas.source, frame: new Rectangle(x, y, width, height) });
}
