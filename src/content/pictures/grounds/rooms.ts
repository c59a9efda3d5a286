import { tuft } from './meadow';
import { scatter, tile } from './tile';

const SIZE = 512;

export interface FloorColors {
  light: string;
  dark: string;
  tuft: string;
  dot: string;
}

/** Mown in squares, so that distances can be read. */
export function lawn({ light, dark, tuft: blades, dot }: FloorColors, seed: number): string {
  const half = SIZE / 2;
  const squares = [0, half].map(
    (at) => `<rect x="${at}" y="${at}" width="${half}" height="${half}" fill="${dark}"/>`,
  );
  const parts = [
    ...scatter(seed, SIZE, 16, 95).map((place) => tuft(place, 9, blades)),
    ...scatter(seed + 1, SIZE, 14, 90).map(
      ({ x, y, chance }) => `<circle cx="${x}" cy="${y}" r="${4 + chance * 4}" fill="${dot}"/>`,
    ),
  ];
  return tile(SIZE, light, squares.join('') + parts.join(''));
}

/** Sweets for the bonus rooms. */
export function candyFloor(): string {
  const [size, half] = [256, 128];
  const diamond = (x: number, y: number, reach: number, color: string) =>
    `<path d="M${x} ${y - reach}L${x + reach} ${y}L${x} ${y + reach}L${x - reach} ${y}Z" fill="${color}" stroke="${color}" stroke-width="10" stroke-linejoin="round"/>`;
  const dots = [
    [0, 0],
    [half, half],
  ].map(([x, y]) => `<circle cx="${x}" cy="${y}" r="16" fill="#fff0a0"/>`);
  const parts = [diamond(half, half, 104, '#ef8fc6'), diamond(0, 0, 104, '#ef8fc6'), ...dots];
  return tile(size, '#f7b3da', parts.join(''));
}

/** Big round slabs of pale stone under the hero's first steps. */
export function slabs(): string {
  const slab = (x: number, y: number) =>
    `<rect x="${x + 4}" y="${y + 4}" width="56" height="56" rx="14" fill="#f0dcb0"/><rect x="${x + 4}" y="${y + 4}" width="56" height="48" rx="14" fill="#fbeccb"/>`;
  return tile(128, '#d8bd86', [slab(0, 0), slab(64, 0), slab(-32, 64), slab(32, 64), slab(96, 64)].join(''));
}
