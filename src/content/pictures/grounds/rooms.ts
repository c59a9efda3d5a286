/*
 * Builds the floors of rooms as SVG text: a chequered lawn, a candy pattern and a round plate. The
 * first two hand their shapes to `tile`, which makes them repeat, while the plate is a single
 * picture with its own SVG frame. Colours and seed of the lawn come from the caller; the other two
 * are fixed.
 */
import { tuft } from './meadow';
import { scatter, tile } from './tile';

const SIZE = 512;

export interface FloorColors {
  light: string;
  dark: string;
  tuft: string;
  dot: string;
}

/** Soft shadow along the edges of a room's floor, where the walls stand. */
const WALL_SHADE = `<filter id="soft" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="15"/></filter>
<rect x="-60" y="-60" width="${SIZE + 120}" height="${SIZE + 120}" fill="none" stroke="#16324a" stroke-width="170" stroke-opacity="0.42" filter="url(#soft)"/>`;

/** Lawn with a chessboard pattern, which makes distances visible. */
export function lawn({ light, dark, tuft: blades, dot }: FloorColors, seed: number): string {
  const half = SIZE / 2;
  // Two dark squares on the diagonal are enough, because the light ground shows through in the
  // other two quarters.
  const squares = [0, half].map(
    (at) => `<rect x="${at}" y="${at}" width="${half}" height="${half}" fill="${dark}"/>`,
  );
  // The dots use a different seed, as the same one would make them start from the same random
  // numbers as the tufts.
  const parts = [
    ...scatter(seed, SIZE, 16, 95).map((place) => tuft(place, 9, blades)),
    ...scatter(seed + 1, SIZE, 14, 90).map(
      ({ x, y, chance }) => `<circle cx="${x}" cy="${y}" r="${4 + chance * 4}" fill="${dot}"/>`,
    ),
  ];
  // The shade goes in after `tile` has made its copies. Passed as a shape, it would be repeated
  // with them and darken the floor several times. Its stroke is centred 60 outside the picture and
  // reaches 85 to either side, so 25 pixels lie inside before the blur.
  return tile(SIZE, light, squares.join('') + parts.join('')).replace('</svg>', `${WALL_SHADE}</svg>`);
}

/** Floor of the bonus levels, with a candy pattern. */
export function candyFloor(): string {
  const [size, half] = [256, 128];
  const diamond = (x: number, y: number, reach: number, color: string) =>
    `<path d="M${x} ${y - reach}L${x + reach} ${y}L${x} ${y + reach}L${x - reach} ${y}Z" fill="${color}" stroke="${color}" stroke-width="10" stroke-linejoin="round"/>`;
  const dots = [
    [0, 0],
    [half, half],
  ].map(([x, y]) => `<circle cx="${x}" cy="${y}" r="16" fill="#fff0a0"/>`);
  // `tile` repeats whatever lies at (0, 0) in the other three corners, so one diamond and one dot
  // there complete the pattern.
  const parts = [diamond(half, half, 104, '#ef8fc6'), diamond(0, 0, 104, '#ef8fc6'), ...dots];
  return tile(size, '#f7b3da', parts.join(''));
}

/** Plate on which the hero starts: a star in a ring of pale stones. */
export function medallion(): string {
  const [size, middle] = [512, 256];
  const disc = (radius: number, color: string) =>
    `<circle cx="${middle}" cy="${middle}" r="${radius}" fill="${color}"/>`;
  const stones = (count: number, inner: number, outer: number, colors: string[]) =>
    Array.from({ length: count }, (_, i) => {
      // An angle that measures 5 pixels along the outer edge. Two neighbours thus leave 10 pixels
      // there, of which their strokes take 4 each, so a joint of about 2 pixels remains.
      const gap = 5 / outer;
      const [from, to] = [(i / count) * 2 * Math.PI + gap, ((i + 1) / count) * 2 * Math.PI - gap];
      const at = (radius: number, angle: number) =>
        `${(middle + radius * Math.cos(angle)).toFixed(1)} ${(middle + radius * Math.sin(angle)).toFixed(1)}`;
      // An even number of stones keeps two colours alternating where the ring closes.
      const color = colors[i % colors.length];
      // The outer arc runs forward and the inner one back, hence the opposite sweep flags. The
      // large-arc flag of 0 requires a stone to span less than half a circle; 16 stones span at
      // most 22.5 degrees each.
      return `<path d="M${at(inner, from)}L${at(outer, from)}A${outer} ${outer} 0 0 1 ${at(outer, to)}L${at(inner, to)}A${inner} ${inner} 0 0 0 ${at(inner, from)}Z" fill="${color}" stroke="${color}" stroke-width="8" stroke-linejoin="round"/>`;
    }).join('');
  // Tips at 96 alternate with notches at 46. Since y points down in SVG, subtracting a quarter
  // turn puts the first tip at the top.
  const star = Array.from({ length: 10 }, (_, i) => {
    const [radius, angle] = [i % 2 ? 46 : 96, (i / 10) * 2 * Math.PI - Math.PI / 2];
    return `${(middle + radius * Math.cos(angle)).toFixed(1)} ${(middle + radius * Math.sin(angle)).toFixed(1)}`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}">
<rect width="${size}" height="${size}" fill="#c39a62"/>${disc(250, '#b88f58')}
${stones(16, 186, 242, ['#eed6a6', '#e2c48c'])}${disc(174, '#2f7fe0')}${disc(160, '#4d9bf2')}
<path d="M${star.join('L')}Z" fill="#ffd24a" stroke="#ffd24a" stroke-width="16" stroke-linejoin="round"/></svg>`;
}
