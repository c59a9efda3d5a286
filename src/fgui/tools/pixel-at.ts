import { type Picture, readPixel } from '../../display';
import type { Xy } from '../../engine';

/** Red, green, blue and alpha below a point of an image that shows so many pixels of the picture in one unit. */
export const pixelAt = (picture: Picture, { x, y }: Readonly<Xy>, pixels = 1) =>
  readPixel(picture, Math.round(x * pixels), Math.round(y * pixels));
