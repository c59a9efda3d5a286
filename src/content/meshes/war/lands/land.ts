import type { Triple } from '../../../../scene3d';
import { ball, lathe, type Profile } from '../../../kit/shapes/primitives';
import { bent, placed, type Shape } from '../../../kit/shapes/shape';
import { post, Scenery } from '../../scenery';

/** Outline of an island seen from above: centre, half its size, and exponent `square` (2: ellipse, more: boxier). */
export interface Outline {
  x: number;
  z: number;
  width: number;
  length: number;
  square?: number;
}

export interface GroundColors {
  top: string;
  shore: string;
}

/** Island for the largest grid of rooms. It ends just behind the hero's start, or it would block the low camera. */
export const HOME: Outline = { x: 0, z: 16.1, width: 20.5, length: 18.9, square: 6 };

/** Height of the water's surface. */
const SEA = -1.88;
/** Cross-section of the white surf at the shore: distance from the outline, height. */
const SURF: Profile = [
  [2.5, SEA - 0.04],
  [2.2, SEA + 0.05],
  [1.3, SEA + 0.06],
];

/** `ring` adds this to distances before it calls `lathe`, as radii can't be negative. Larger than any island. */
const RIM = 1000;

/** Scenery around the rooms of the War mode. Height 0 is slightly below the rooms' floor. */
export class Land extends Scenery {
  /** Adds islands that rise from the sea. */
  islands(colors: GroundColors, ...outlines: Outline[]): this {
    for (const outline of outlines) {
      this.ground(outline, colors);
      this.part(
        ring(outline, [
          [6.5, SEA - 5],
          [4.2, SEA - 1.6],
          [2.2, SEA - 0.4],
        ]),
        'aqua',
      );
      this.part(ring(outline, SURF), 'white');
    }
    return this;
  }

  /** Adds islands that float in the air, on a base of rock. */
  floating(colors: GroundColors, rock: string, ...outlines: Outline[]): this {
    for (const outline of outlines) {
      this.ground(outline, colors);
      const deep = Math.min(outline.width, outline.length);
      const below = ring(outline, [
        [-deep, -4 - deep * 0.7],
        [-deep * 0.45, -3 - deep * 0.4],
        [1.8, -3.4],
        [2.2, SEA - 0.4],
      ]);
      this.part(below, rock, {}, 25);
    }
    return this;
  }

  private ground(outline: Outline, { top, shore }: GroundColors): void {
    this.part(
      ring(outline, [
        [-0.5, -0.02],
        [-0.9, 0],
        [-RIM, 0],
      ]),
      top,
      {},
      40,
    );
    this.part(
      ring(outline, [
        [2.2, SEA - 0.4],
        [1, -0.95],
        [0.1, -0.22],
        [-0.5, -0.02],
      ]),
      shore,
    );
  }

  /** Adds a flat patch of colour to the ground. It may reach below the rooms, whose floor hides it there. */
  patch(x: number, z: number, size: number, color: string): this {
    const disc = lathe(
      [
        [size, -0.05],
        [size * 0.96, 0.035],
        [0, 0.04],
      ],
      12,
    );
    return this.part(disc, color, { at: [x, 0, z], scale: [1.25, 1, 0.9] });
  }

  flowers(x: number, z: number, color: string): this {
    for (let i = 0; i < 5; i++) {
      const [dx, dz] = [Math.sin(i * 2.4 + x) * (0.25 + i * 0.13), Math.cos(i * 2.4 + z) * (0.25 + i * 0.13)];
      this.part(ball([0.13, 0.1, 0.13], 6, 3), i % 3 ? color : 'white', { at: [x + dx, 0.06, z + dz] });
    }
    return this;
  }

  /** Adds a potted plant on each side of the first door. */
  entrance(pot: string, plant: string, blossom: string): this {
    const bowl = lathe(
      [
        [0.2, -0.1],
        [0.34, 0.42],
        [0.38, 0.5],
        [0, 0.46],
      ],
      10,
    );
    for (const x of [-2.02, 2.02]) {
      this.part(bowl, pot, { at: [x, 0, 1.15] }, 40);
      this.part(ball([0.44, 0.4, 0.42], 9, 6), plant, { at: [x, 0.78, 1.15] });
      for (let i = 0; i < 5; i++) {
        const [dx, dy] = [Math.sin(i * 2.5) * 0.3, 0.82 + Math.cos(i * 1.7) * 0.24];
        this.part(ball(0.09, 6, 4), blossom, { at: [x + dx, dy, 0.8 + Math.abs(dx) * 0.4] });
      }
    }
    return this;
  }

  /** Adds a distant hill, with a snow cap if `snow` is a colour. */
  hill(x: number, z: number, size: number, color: string, snow?: string): this {
    const slope = lathe(
      [
        [size, -1],
        [size * 0.72, size * 0.4],
        [size * 0.34, size * 0.95],
        [0, size * 1.15],
      ],
      9,
    );
    this.part(slope, color, { at: [x, 0, z], turn: [0, x * 7, 0] }, 30);
    if (!snow) return this;
    const cap = lathe(
      [
        [size * 0.4, size * 0.88],
        [size * 0.2, size * 1.09],
        [0, size * 1.2],
      ],
      9,
    );
    return this.part(cap, snow, { at: [x, 0, z], turn: [0, x * 7, 0] }, 30);
  }

  palm(x: number, z: number, size = 1, lean = 12): this {
    const turn: Triple = [0, 0, lean];
    this.part(post(0.17, 2.6), 'wood', { at: [x, 0, z], scale: size, turn });
    const top: Triple = [x - Math.sin((lean * Math.PI) / 180) * 2.6 * size, 2.55 * size, z];
    for (let i = 0; i < 6; i++) {
      const leaf = placed(ball([0.3, 0.08, 0.95], 6, 4), { at: [0, 0, 0.85], turn: [22, 0, 0] });
      this.part(leaf, i % 2 ? 'leaf' : 'pine', { at: top, scale: size, turn: [0, i * 60 + x * 9, 0] });
    }
    return this.part(ball(0.2, 6, 4), 'bark', { at: [top[0], top[1] - 0.15 * size, top[2]], scale: size });
  }

  /** Adds a lantern on a pole. The glowing part is added to `lights`, which can have a material of its own. */
  lantern(x: number, z: number, height: number, lights: Scenery, color = 'gold'): this {
    this.part(post(0.09, height), 'ink', { at: [x, 0, z] });
    this.part(
      lathe(
        [
          [0.34, 0.28],
          [0.12, 0.5],
          [0, 0.56],
        ],
        6,
      ),
      'ink',
      { at: [x, height, z] },
    );
    lights.part(ball([0.24, 0.28, 0.24], 8, 5), color, { at: [x, height + 0.08, z] });
    return this;
  }
}

/** Surface around an outline. `profile` lists distance from it (negative inside) and height, from the bottom up. */
function ring({ x, z, width, length, square = 2.4 }: Outline, profile: Profile): Shape {
  const rings = profile.map(([distance, height]): [number, number] => [Math.max(0, RIM + distance), height]);
  return bent(lathe(rings, 40), ([px, y, pz]) => {
    const distance = Math.hypot(px, pz) - RIM;
    const angle = Math.atan2(px, pz);
    const [across, along] = [Math.abs(Math.sin(angle)) / width, Math.abs(Math.cos(angle)) / length];
    const reach = (across ** square + along ** square) ** (-1 / square);
    const wave = 1 + 0.025 * Math.sin(angle * 5 + x) + 0.015 * Math.sin(angle * 9 + z);
    const radius = Math.max(0, reach * wave + distance);
    return [x + Math.sin(angle) * radius, y, z + Math.cos(angle) * radius];
  });
}
