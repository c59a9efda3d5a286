import { type Drawing, disc, drawing, fade, glow, halo, INK, inked, path, place, starPath } from './drawing';
import { coin } from './treasure';

const SLOTS = 6;
const WEDGE = 360 / SLOTS;

/** Diameters of the prize wheel's fixed rim and of the disc that spins inside it. */
export const RIM = 600;
export const DISC = 512;
/** Size of the box around one slot, i.e. a sector of the disc. The sector's tip is at the middle of the bottom edge. */
export const SLOT: [width: number, height: number] = [DISC / 2, DISC / 2];

/** Colours of the slots. The last slot has the best prize. */
const COLORS: [light: string, dark: string][] = [
  ['#7fc4ff', '#2f7df0'],
  ['#a4f57a', '#3fb81f'],
  ['#d9b3ff', '#8a4ff0'],
  ['#ffb48a', '#ff6a2f'],
  ['#ff9db4', '#ee3d6c'],
  ['#fff3a0', '#ffb812'],
];

const at = (x: number, y: number, degrees: number, radius: number): string => {
  const angle = ((degrees - 90) * Math.PI) / 180;
  return `${(x + radius * Math.cos(angle)).toFixed(2)} ${(y + radius * Math.sin(angle)).toFixed(2)}`;
};

const wedge = (x: number, y: number, middle: number, radius: number) =>
  `M${x} ${y}L${at(x, y, middle - WEDGE / 2, radius)}A${radius} ${radius} 0 0 1 ${at(x, y, middle + WEDGE / 2, radius)}Z`;

/** Disc of the prize wheel. The first slot is at the top, the others follow counter-clockwise. */
export const wheelDisc: Drawing = wheel(DISC);

function wheel(side: number): Drawing {
  const middle = side / 2;
  const radius = middle - 2;
  return drawing(
    side,
    side,
    disc(middle, middle, middle, INK),
    ...COLORS.map(([light, dark], slot) =>
      path(wedge(middle, middle, -slot * WEDGE, radius), halo(middle, middle, radius, light, light, dark)),
    ),
    ...COLORS.map((_, slot) =>
      path(
        `M${middle} ${middle}L${at(middle, middle, (slot + 0.5) * WEDGE, radius)}`,
        'none',
        `stroke="#ffffff" stroke-width="${side / 85}"`,
      ),
    ),
    // Shadow of the rim on the disc.
    disc(
      middle,
      middle,
      radius,
      halo(
        middle,
        middle,
        radius,
        '#00000000',
        '#00000000',
        '#00000000',
        '#00000000',
        '#00000000',
        '#00000000',
        '#00000000',
        '#0b1b3d50',
      ),
    ),
  );
}

/** Highlight on the slot under the needle. */
export const slotLight: Drawing = drawing(
  ...SLOT,
  path(
    wedge(SLOT[0] / 2, SLOT[1], 0, SLOT[1] - 6),
    halo(SLOT[0] / 2, SLOT[1], SLOT[1], '#ffffff00', '#fffbd870', '#fff6a8e0'),
    'stroke="#fffbe0" stroke-width="7" stroke-linejoin="round"',
  ),
);

const BULBS = 18;
const bulbs = (odd: number, draw: (x: number, y: number) => string) =>
  Array.from({ length: BULBS / 2 }, (_, i) => {
    const [x, y] = at(RIM / 2, RIM / 2, ((i * 2 + odd) * 360) / BULBS, 276)
      .split(' ')
      .map(Number);
    return draw(x, y);
  });

export const wheelRim: Drawing = drawing(
  RIM,
  RIM,
  ring(300, 297, 240, INK),
  ring(300, 292, 246, '#b4560a'),
  ring(300, 291, 252, fade('#fff0a0', '#ffc52e', '#f08a12')),
  ring(300, 266, 254, '#b4560a80'),
  ...[0, 1].flatMap((odd) => bulbs(odd, (x, y) => disc(x, y, 11.5, '#a34a08') + disc(x, y, 9, '#ffe9a8'))),
);

function ring(middle: number, outer: number, inner: number, fill: string): string {
  const circle = (radius: number) =>
    `M${middle - radius} ${middle}A${radius} ${radius} 0 1 0 ${middle + radius} ${middle}A${radius} ${radius} 0 1 0 ${middle - radius} ${middle}Z`;
  return path(circle(outer) + circle(inner), fill, 'fill-rule="evenodd"');
}

const lit = (x: number, y: number) =>
  disc(x, y, 24, glow('#fffbd0e0', '#fff0a060', '#fff0a000')) + disc(x, y, 9, '#ffffff');
/** Every second bulb of the rim, switched on. `oddBulbs` has the others. */
export const evenBulbs: Drawing = drawing(RIM, RIM, ...bulbs(0, lit));
export const oddBulbs: Drawing = drawing(RIM, RIM, ...bulbs(1, lit));

/** Needle that points down. Its tip is at (48, 118). */
export const needle: Drawing = drawing(
  96,
  128,
  inked('M48 118L16 60A36 36 0 1 1 80 60Z', fade('#ff9a8a', '#ff4d4d', '#c9263c'), 6),
  disc(48, 42, 17, '#9c1f33'),
  disc(48, 40, 16, fade('#fffbe0', '#ffe25a', '#ffac12')),
  path('M24 36Q28 20 42 15', 'none', 'stroke="#ffffffc0" stroke-width="6" stroke-linecap="round"'),
);

export const hub: Drawing = drawing(
  144,
  144,
  disc(72, 75, 69, '#0b1b3d50'),
  disc(72, 72, 68, INK),
  disc(72, 72, 62, fade('#fff0a0', '#ffc52e', '#f08a12')),
  disc(72, 72, 49, '#b4560a'),
  disc(72, 73, 47, fade('#ff9a8a', '#ff4d4d')),
  path(starPath(72, 77, 5, 30, 15), '#a81f35', 'stroke="#a81f35" stroke-width="8" stroke-linejoin="round"'),
  path(
    starPath(72, 73, 5, 30, 15),
    fade('#ffffff', '#fff0a0', '#ffc52e'),
    'stroke="#ffe680" stroke-width="6" stroke-linejoin="round"',
  ),
);

/** Star for a spin that the player still needs for the best prize. */
export const emptyStar: Drawing = drawing(
  80,
  80,
  path(starPath(40, 44, 5, 32, 17), '#0b1b3d', 'stroke="#0b1b3d" stroke-width="16" stroke-linejoin="round"'),
  path(starPath(40, 44, 5, 30, 16), '#3d5484', 'stroke="#3d5484" stroke-width="6" stroke-linejoin="round"'),
);

/** Small picture of the whole wheel, for buttons. */
export const wheelIcon: Drawing = drawing(
  64,
  64,
  disc(32, 34, 30, INK),
  disc(32, 34, 26, fade('#fff0a0', '#ffb012')),
  place(wheel(DISC), 32 - 21, 34 - 21, 42 / DISC),
  place(coin, 32 - 9, 34 - 9, 18 / 64),
  place(needle, 32 - 12, -2, 0.25),
);
