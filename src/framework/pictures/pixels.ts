import type { PictureContent } from '../../display';
import type { Texture } from '../../scene3d';

/** RGBA bytes of a picture, row by row from the top. */
export interface Pixels {
  readonly width: number;
  readonly height: number;
  readonly data: Uint8ClampedArray;
}

/** Draws the picture, right side up, onto a new canvas whose pixels can be read and written. */
export function canvasOf(source: PictureContent | Texture): HTMLCanvasElement {
  const picture = contentOf(source);
  const canvas = document.createElement('canvas');
  canvas.width = picture.width;
  canvas.height = picture.height;
  const context = contextOf(canvas);
  context.save();
  // A texture without `flipY` was decoded upside down for the GPU: flip it back.
  if ('flipY' in source && !source.flipY) context.setTransform(1, 0, 0, -1, 0, canvas.height);
  context.drawImage(picture, 0, 0);
  context.restore();
  return canvas;
}

const contentOf = (source: PictureContent | Texture): PictureContent =>
  'image' in source ? (source.image as PictureContent) : source;

function contextOf(canvas: HTMLCanvasElement): CanvasRenderingContext2D {
  return canvas.getContext('2d', { willReadFrequently: true })!;
}

const read = new WeakMap<PictureContent, Pixels>();

export function editCanvas(canvas: HTMLCanvasElement, edit: (pixels: Pixels) => void): void {
  const context = contextOf(canvas);
  const pixels = context.getImageData(0, 0, canvas.width, canvas.height);
  edit(pixels);
  context.putImageData(pixels, 0, 0);
  read.delete(canvas);
}

/**
 * Pixels of a picture, cached until `editCanvas` changes it. `source` is a texture if 3D code loaded the file first.
 * Values are exact only for opaque pictures without a colour profile.
 */
export function pixelsOf(source: PictureContent | Texture): Pixels {
  const picture = contentOf(source);
  let pixels = read.get(picture);
  if (!pixels) {
    pixels = contextOf(canvasOf(source)).getImageData(0, 0, picture.width, picture.height);
    read.set(picture, pixels);
  }
  return pixels;
}
