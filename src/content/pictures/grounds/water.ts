import { pixelPicture } from '../../kit/picture';
import { randomFrom } from '../painting/random';
import { mixColors, smooth } from '../painting/shade';

/** Cellular noise that tiles without seams. Its lowest values form a web of thin lines. */
function web(seed: number, cells: number): (x: number, y: number) => number {
  const random = randomFrom(seed);
  const points = Array.from({ length: cells * cells }, () => [random(), random()]);
  const wrap = (value: number) => ((value % cells) + cells) % cells;
  // Difference of the distances to the nearest and the second nearest point: 0 on the border between two cells.
  return (x, y) => {
    const [column, row] = [Math.floor(x * cells), Math.floor(y * cells)];
    let [first, second] = [9, 9];
    for (let i = column - 1; i <= column + 1; i++) {
      for (let j = row - 1; j <= row + 1; j++) {
        const [px, py] = points[wrap(j) * cells + wrap(i)];
        const distance = Math.hypot(i + px - x * cells, j + py - y * cells);
        if (distance < first) [first, second] = [distance, first];
        else if (distance < second) second = distance;
      }
    }
    return second - first;
  };
}

interface WaterColors {
  deep: number[];
  shallow: number[];
  light: number[];
}

/** Texture of shallow water with a web of sunlight, in a toy-like style. */
export function water(size: number, { deep, shallow, light }: WaterColors): Promise<Uint8Array> {
  const [threads, waves] = [web(4, 5), web(8, 3)];
  const turn = 2 * Math.PI;
  const pixels = new Uint8ClampedArray(size * size * 4);
  for (let i = 0; i < size * size; i++) {
    const [x, y] = [(i % size) / size, Math.floor(i / size) / size];
    const bentX = x + 0.018 * Math.sin(turn * 2 * y) + 0.008 * Math.sin(turn * 5 * y);
    const bentY = y + 0.018 * Math.sin(turn * 2 * x) + 0.008 * Math.sin(turn * 4 * x);
    const swell = smooth(0.1, 0.9, waves(bentX, bentY));
    const thread = smooth(0.16, 0.03, threads(bentX, bentY));
    const color = mixColors(mixColors(shallow, deep, swell), light, thread * (1 - 0.55 * swell));
    pixels.set([...color.map((value) => value * 255), 255], i * 4);
  }
  return pixelPicture(pixels, size, size, 'jpg');
}
