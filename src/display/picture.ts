import type { Box } from './box';
import { ImageSource, Rectangle, Texture } from './pixi';

/** A decoded picture, or a part of one, that nodes can show. */
export type Picture = Texture;
export type PictureContent = HTMLImageElement | HTMLCanvasElement | ImageBitmap;

const known = new WeakMap<PictureContent, Picture>();

/** The same content always gives the same picture, so it is uploaded once. */
export function pictureOf(content: PictureContent): Picture {
  let picture = known.get(content);
  if (!picture) {
    picture = new Texture({ source: new ImageSource({ resource: content }) });
    known.set(content, picture);
  }
  return picture;
}

/** A part of an atlas; shares the atlas's place on the graphics card. */
export function cutPicture(atlas: Picture, { x, y, width, height }: Readonly<Box>): Picture {
  return new Texture({ source: atlas.source, frame: new Rectangle(x, y, width, height) });
}
