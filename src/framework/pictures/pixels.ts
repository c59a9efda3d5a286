import type { PictureContent } from '../../display';
import type { Texture } from '../../scene3d';

/** Four bytes (red, green, blue, alpha) for each place, row by row from the top. */
export interface Pixels {
  readonly width: number;
  readonly height: number;
  readonly data: Uint8ClampedArray;
}

/** A canvas with the picture on it, upright, whose pixels can be read and written. */
export function canvasOf(source: PictureContent | Texture): HTMLCanvasElement {
  const picture = contentOf(source);
  const canvas = document.createElement('canvas');
  canvas.width = picture.width;
  canvas.height = picture.height;
  const context = contextOf(canvas);
  context.save();
  // It was decoded upside down, as the graphics chip wants it.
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
 * Read once for each picture, and anew after an edit; the loader has it as a texture when something 3D asked for it
 * first. Numbers in it come out whole only when it is opaque and has no colour profile.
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
