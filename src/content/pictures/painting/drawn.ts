/*
 * Wraps a `Drawing` in an SVG of the requested pixel width and returns functions that encode it as
 * PNG or JPEG when called.
 */
import { jpg } from '../../kit/picture';
import { type Drawing, gradientDefinitions } from '../../screens/art/drawing';
import { seeThroughPicture } from './encode';

function svgOf({ width, height, body }: Drawing, pixels: number): string {
  // The height follows the drawing's proportions: 200 × 100 at 64 pixels wide becomes 64 × 32.
  const size = `width="${pixels}" height="${Math.round((pixels * height) / width)}"`;
  return `<svg xmlns="http://www.w3.org/2000/svg" ${size} viewBox="0 0 ${width} ${height}">${gradientDefinitions()}${body}</svg>`;
}

/** Returns a function that renders a drawing as PNG, `pixels` wide. */
export const drawnPng = (art: Drawing, pixels: number) => () => seeThroughPicture(svgOf(art, pixels));
export const drawnJpg =
  (art: Drawing, pixels: number, quality = 84) =>
  () =>
    jpg(svgOf(art, pixels), quality);
