import { type Picture, readPixel } from '../../display';
import type { Xy } from '../../engine';

/** Colour of a picture at a point of the image that shows it. `pixels` is the number of picture pixels per unit. */
export const pixelAt = (picture: Picture, { x, y }: Readonly<Xy>, pixels = 1) =>
  readPixel(picture, Math.round(x * pixels), Math.round(y * pixels));
