import { encodePixels } from '../painting/encode';
import { clamp, type Spot, spotAt } from '../painting/shade';

/** Lightness and opacity, or red, green, blue and opacity. All from 0 to 1. */
export type Shade = [lightness: number, opacity: number] | [number, number, number, number];
export type Shape = (spot: Spot) => Shade;

/** Samples per pixel in each direction, for smooth edges. */
const SAMPLES = 3;

/** Renders a shape as PNG. Most shapes are white and grey, because emitters tint their particles. */
export async function paint(width: number, height: number, shape: Shape): Promise<Uint8Array> {
  const pixels = new Uint8ClampedArray(width * height * 4);
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++)
      pixels.set(
        sample((dx, dy) => shape(spotAt(((x + dx) / width) * 2 - 1, 1 - ((y + dy) / height) * 2))),
        (y * width + x) * 4,
      );
  return encodePixels(pixels, width, height);
}

/** Renders a sprite sheet of 3 × 3 frames, row by row from the top left. `time` goes from 0 to 1. */
export function paintSheet(edge: number, shapeAt: (time: number) => Shape): Promise<Uint8Array> {
  const shapes = Array.from({ length: 9 }, (_, i) => shapeAt(i / 8));
  return paint(edge, edge, ({ x, y }) => {
    const [across, down] = [(x + 1) * 1.5, (1 - y) * 1.5];
    const [column, row] = [Math.min(2, Math.floor(across)), Math.min(2, Math.floor(down))];
    // Leaves a small gap between frames, because texture filtering blends them at their edges.
    const inside = 1.06;
    const place = spotAt(((across - column) * 2 - 1) * inside, (1 - (down - row) * 2) * inside);
    return shapes[row * 3 + column](place);
  });
}

function sample(shadeAt: (dx: number, dy: number) => Shade): number[] {
  const sum = [0, 0, 0, 0];
  for (let i = 0; i < SAMPLES * SAMPLES; i++) {
    const shade = shadeAt(((i % SAMPLES) + 0.5) / SAMPLES, (Math.floor(i / SAMPLES) + 0.5) / SAMPLES);
    const [red, green, blue, opacity] = shade.length === 4 ? shade : [shade[0], shade[0], shade[0], shade[1]];
    const weight = clamp(opacity);
    sum[0] += red * weight;
    sum[1] += green * weight;
    sum[2] += blue * weight;
    sum[3] += weight;
  }
  if (sum[3] === 0) return [0, 0, 0, 0];
  const scale = 255 / sum[3];
  return [sum[0] * scale, sum[1] * scale, sum[2] * scale, (sum[3] * 255) / (SAMPLES * SAMPLES)];
}
