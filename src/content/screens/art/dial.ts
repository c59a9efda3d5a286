import { type Drawing, disc, drawing, fade, INK, inked, lettering, path } from './drawing';

/** Sectors of the dial, in degrees clockwise from the top. They must match those in the game's `multiplier.ts`. */
const zones = [
  { from: -100, to: -37, text: '×2', light: '#8cc8ff', dark: '#2f8dff' },
  { from: -37, to: 23, text: '×3', light: '#a4f57a', dark: '#46bf24' },
  { from: 23, to: 60, text: '×4', light: '#ffe27a', dark: '#ffae12' },
  { from: 60, to: 100, text: '×5', light: '#ff9d8c', dark: '#ff3b3b' },
];

const [MIDDLE_X, MIDDLE_Y] = [230, 226];
const [OUTER, INNER] = [212, 104];

const at = (degrees: number, radius: number): [number, number] => {
  const angle = ((degrees - 90) * Math.PI) / 180;
  return [MIDDLE_X + radius * Math.cos(angle), MIDDLE_Y + radius * Math.sin(angle)];
};

function ring(from: number, to: number, inner: number, outer: number): string {
  const large = to - from > 180 ? 1 : 0;
  const [a, b, c, d] = [at(from, outer), at(to, outer), at(to, inner), at(from, inner)].map((p) =>
    p.join(' '),
  );
  return `M${a}A${outer} ${outer} 0 ${large} 1 ${b}L${c}A${inner} ${inner} 0 ${large} 0 ${d}Z`;
}

/** Dial with the factors by which a reward can be multiplied. The arrow's pivot is at (230, 226). */
export const dial: Drawing = drawing(
  460,
  290,
  `<g transform="translate(0 8)">${inked(ring(-100, 100, INNER, OUTER), INK, 7)}</g>`,
  inked(ring(-100, 100, INNER, OUTER), '#ffffff', 7),
  ...zones.map(({ from, to, light, dark }) => path(ring(from, to, INNER + 4, OUTER - 4), fade(light, dark))),
  path(ring(-98, 98, OUTER - 26, OUTER - 12), '#ffffff50'),
  ...zones.slice(1).map(({ from }) => {
    const [[x1, y1], [x2, y2]] = [at(from, INNER), at(from, OUTER)];
    return path(`M${x1} ${y1}L${x2} ${y2}`, 'none', 'stroke="#ffffff" stroke-width="7"');
  }),
  ...zones.map(({ from, to, text }) => {
    const middle = (from + to) / 2;
    const [x, y] = at(middle, (INNER + OUTER) / 2 - 4);
    const letters = lettering(text, 0, 19, { size: text === '×5' ? 62 : 54, fill: '#ffffff', line: 7 });
    // The text stays upright, because a rotated × looks like a plus sign.
    return `<g transform="translate(${x} ${y})">${letters}</g>`;
  }),
);

/** Arrow that points up. Its pivot is the hub at (36, 154). */
export const dialArrow: Drawing = drawing(
  72,
  190,
  inked('M36 10L58 146H14Z', INK, 6),
  path('M36 14L56 146H16Z', fade('#ffffff', '#ffd84a', '#ff9d1f')),
  path('M36 14L56 146H36Z', '#c7660040'),
  disc(36, 154, 33, INK),
  disc(36, 154, 26, fade('#fff0a0', '#ffc52e')),
  disc(36, 154, 12, '#e08a00'),
);
