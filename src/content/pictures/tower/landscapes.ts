/*
 * Builds the three square tower backdrops as SVG drawings from seeded random numbers, so each run
 * gives the same picture. `landscape` stacks the parts from back to front: sky, sun, clouds, three
 * rows of hills with an optional castle between the first two, trees, meadow and patches on it.
 * Each backdrop supplies its colours and a function that draws one tree.
 */
import { type Drawing, disc, drawing, fade, glow, path, roundBox } from '../../screens/art/drawing';
import { randomFrom } from '../painting/random';

const EDGE = 800;
/** y of the ground on which the towers stand. */
const GROUND = 592;

interface LandColors {
  sky: string[];
  /**
   * Has to be a hex colour of six digits, because `landscape` appends two more for the opacity of
   * the glow.
   */
  sun: string;
  cloud: string;
  /** Colours of the three rows of hills, from the farthest to the nearest. */
  hills: [string, string, string];
  meadow: [string, string];
  /**
   * The second colour tints the patches on the meadow. The trees themselves get their colours
   * through the Tree function.
   */
  trees: [string, string];
}

type Tree = (x: number, y: number, size: number) => string;

/** Row of soft hills across the whole picture. */
function range(seed: number, top: number, height: number, steps: number, color: string): string {
  const random = randomFrom(seed);
  const width = EDGE / steps;
  // Starts at the bottom left corner, so the area below the hills is filled down to the lower
  // edge.
  let data = `M0 ${EDGE}V${top}`;
  for (let i = 0; i < steps; i++) {
    const peak = top - height * (0.35 + random() * 0.65);
    // Both control points lie at the peak height, so the curve climbs three quarters of the way: a
    // peak 100 above `top` gives a hill of 75. Each hill ends at `top`, where the next one starts.
    data += `C${(i + 0.3) * width} ${peak} ${(i + 0.7) * width} ${peak} ${(i + 1) * width} ${top}`;
  }
  return path(`${data}V${EDGE}Z`, color);
}

function cloud(x: number, y: number, size: number, color: string, opacity: number): string {
  const puffs = [
    [-1.5, 0.1, 0.6],
    [-0.7, -0.35, 0.85],
    [0.3, -0.55, 1],
    [1.2, -0.1, 0.75],
  ].map(([dx, dy, r]) => disc(x + dx * size, y + dy * size, r * size, color));
  // Covers the round undersides of the puffs, the lowest of which ends at 0.7 of the size, and
  // gives the cloud a flat bottom at 0.72.
  const foot = roundBox(x - 2.1 * size, y, 4.1 * size, 0.72 * size, 0.36 * size, color);
  // The opacity applies to the whole group; set on each part, it would show where the parts
  // overlap.
  return `<g opacity="${opacity}">${puffs.join('')}${foot}</g>`;
}

/** Distant castle in pale colours. */
function castle(x: number, y: number, color: string, roof: string): string {
  // `y` is the foot of the castle, and walls and roof grow upwards from it. The roof juts out 5 on
  // both sides.
  const tower = (dx: number, width: number, height: number) =>
    `<path d="M${x + dx} ${y}v${-height}h${width}v${height}z" fill="${color}"/><path d="M${x + dx - 5} ${y - height}l${width / 2 + 5} ${-width * 1.2}l${width / 2 + 5} ${width * 1.2}z" fill="${roof}"/>`;
  return (
    tower(0, 30, 90) + tower(96, 30, 84) + tower(42, 42, 130) + roundBox(x + 10, y - 52, 110, 60, 0, color)
  );
}

function landscape(seed: number, colors: LandColors, tree: Tree, extra = ''): Drawing {
  // Clouds, trees and patches draw from this one sequence in that order, so an extra call in an
  // earlier part changes the later ones. The hills have their own seeds and stay as they are.
  const random = randomFrom(seed);
  const { sky, sun, cloud: white, hills, meadow, trees } = colors;
  // The remainder scatters the heights without letting neighbours line up: the six clouds start at
  // 70, 167, 264, 101, 198 and 295 before the random shift.
  const clouds = [0, 1, 2, 3, 4, 5].map((i) =>
    cloud(
      60 + i * 140 + random() * 50,
      70 + ((i * 97) % 260) + random() * 30,
      20 + random() * 18,
      white,
      0.86,
    ),
  );
  // Trees stand about 66 apart, slightly above the ground line. The meadow is painted later and
  // covers what reaches below its edge.
  const wood = Array.from({ length: 13 }, (_, i) =>
    tree(i * 66 + random() * 30, GROUND - 34 + random() * 16, 34 + random() * 22),
  );
  return drawing(
    EDGE,
    EDGE,
    roundBox(0, 0, EDGE, EDGE, 0, fade(...sky)),
    disc(600, 170, 190, glow(`${sun}b0`, `${sun}40`, `${sun}00`)),
    disc(600, 170, 52, sun),
    clouds.join(''),
    range(seed + 1, GROUND - 130, 190, 5, hills[0]),
    extra,
    range(seed + 2, GROUND - 80, 130, 7, hills[1]),
    range(seed + 3, GROUND - 30, 70, 6, hills[2]),
    wood.join(''),
    path(`M0 ${GROUND}Q400 ${GROUND - 26} ${EDGE} ${GROUND}V${EDGE}H0Z`, fade(...meadow)),
    ...Array.from({ length: 22 }, () => {
      const [x, y] = [random() * EDGE, GROUND + 16 + random() * 130];
      return `<ellipse cx="${x}" cy="${y}" rx="${14 + random() * 30}" ry="5" fill="${trees[1]}" opacity="0.25"/>`;
    }),
  );
}

const roundTree =
  ([light, dark]: [string, string]): Tree =>
  (x, y, size) =>
    roundBox(x - size * 0.1, y, size * 0.2, size * 0.8, 3, '#a8703f') +
    disc(x, y - size * 0.1, size * 0.62, dark) +
    disc(x - size * 0.08, y - size * 0.2, size * 0.5, light);

/**
 * Three overlapping tiers, drawn from the bottom up. At size 40 their half widths are 24.8, 19.2
 * and 13.6, and the middle one is light so that the tiers stand apart.
 */
const pine =
  ([light, dark]: [string, string]): Tree =>
  (x, y, size) =>
    [0, 1, 2]
      .map((i) => {
        const half = size * (0.62 - i * 0.14);
        const foot = y + size * (0.5 - i * 0.42);
        return path(
          `M${x - half} ${foot}L${x} ${foot - size * 0.75}L${x + half} ${foot}Z`,
          i % 2 ? light : dark,
        );
      })
      .join('');

const cactus =
  ([light, dark]: [string, string]): Tree =>
  (x, y, size) => {
    const limb = (data: string, width: number, color: string) =>
      path(
        data,
        'none',
        `stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`,
      );
    const s = size * 0.9;
    const data = `M${x} ${y + s * 0.6}V${y - s * 0.6}M${x} ${y}H${x - s * 0.42}V${y - s * 0.34}M${x} ${y + s * 0.16}H${x + s * 0.4}V${y - s * 0.2}`;
    // The same line is drawn twice, and the narrower light stroke leaves a dark rim: at size 50
    // the widths are 11.7 and 6.3, so the rim is 2.7 on each side.
    return limb(data, s * 0.26, dark) + limb(data, s * 0.14, light);
  };

const greens: [string, string] = ['#7fdc9c', '#55c283'];

/** Green valley: the backdrop of the first three levels. The backdrop changes every three levels. */
export const valley = landscape(
  4,
  {
    sky: ['#4fb4ff', '#9edcff', '#e2f7ff'],
    sun: '#fff6c8',
    cloud: '#ffffff',
    hills: ['#bfe6ee', '#a5e0cf', '#93dcb2'],
    meadow: ['#8fe0a4', '#5fc488'],
    trees: greens,
  },
  roundTree(greens),
  castle(90, GROUND - 132, '#d5ecf6', '#a8cdea'),
);

const thorns: [string, string] = ['#7fcf9a', '#4fa97e'];
/** Backdrop with warm sand and cacti. */
export const desert = landscape(
  14,
  {
    sky: ['#ffa05c', '#ffc98a', '#fff0cc'],
    sun: '#fffbe0',
    cloud: '#fff4e0',
    hills: ['#ffd3a0', '#f8bd84', '#efaa70'],
    meadow: ['#ffdf9e', '#eeb868'],
    trees: ['#d99a52', '#d99a52'],
  },
  cactus(thorns),
);

const firs: [string, string] = ['#7fb0e6', '#6394d2'];
/** Backdrop with snow at nightfall. */
export const snow = landscape(
  24,
  {
    sky: ['#5a63d8', '#8f95f2', '#e6c8f6'],
    sun: '#fff8dc',
    cloud: '#dfe0ff',
    hills: ['#c3c2f6', '#b4c6f8', '#a9d0f6'],
    meadow: ['#f4faff', '#bcd8f4'],
    trees: ['#8fb8e0', '#8fb8e0'],
  },
  pine(firs),
  castle(470, GROUND - 128, '#d6d0fa', '#aeb0ee'),
);
