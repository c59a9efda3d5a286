import type { Triple } from '../../scene3d';
import { ball, lathe, plate, softBox } from '../kit/shapes/primitives';
import { type Placement, placed, type Shape } from '../kit/shapes/shape';
import { WORLD_COLORS } from '../runner/pictures/palettes';
import type { Palette } from '../soldiers/look/palette';
import type { PieceMesh } from './piece-mesh';

/** Adds toy-like trees, towers and other scenery to a mesh. x and z are an object's place on the ground. */
export class Scenery {
  constructor(
    private readonly mesh: PieceMesh,
    private readonly slot: number,
    private readonly colors: Palette = WORLD_COLORS,
  ) {}

  part(shape: Shape, color: string, place: Placement = {}, crease?: number): this {
    this.mesh.add(placed(shape, place), this.colors, color, this.slot, crease);
    return this;
  }

  block(size: Triple, color: string, at: Triple, edge = 0.12, turn = 0): this {
    return this.part(softBox(size, edge), color, { at, turn: [0, turn, 0] });
  }

  /** Tree with a round top. */
  tree(x: number, z: number, size = 1, color = 'leaf'): this {
    const at = (dx: number, y: number, dz: number): Placement => ({
      at: [x + dx * size, y * size, z + dz * size],
      scale: size,
    });
    this.part(post(0.16, 0.9), 'bark', at(0, 0, 0));
    this.part(ball([0.85, 0.75, 0.85], 9, 5), color, at(0, 1.35, 0));
    return this.part(ball([0.55, 0.5, 0.55], 8, 4), color, at(0.35, 1.95, 0.1));
  }

  pine(x: number, z: number, size = 1): this {
    const tier = (radius: number, height: number) => cone(radius, height, 9);
    this.part(post(0.15, 0.6), 'bark', { at: [x, 0, z], scale: size });
    for (const [radius, y] of [
      [0.85, 0.45],
      [0.66, 1.05],
      [0.45, 1.6],
    ]) {
      this.part(tier(radius, 1), 'pine', { at: [x, y * size, z], scale: size });
    }
    return this;
  }

  bush(x: number, z: number, size = 0.5, color = 'leaf'): this {
    return this.part(ball([size, size * 0.75, size], 8, 4), color, { at: [x, size * 0.4, z] });
  }

  rock(x: number, z: number, size = 0.5): this {
    const stone = ball([size, size * 0.7, size * 0.8], 6, 4);
    return this.part(stone, 'slate', { at: [x, size * 0.3, z], turn: [0, x * 50, 0] }, 20);
  }

  /** Round tower with a pointed roof. */
  tower(x: number, z: number, height: number, roof: string, radius = 1.1): this {
    const body = lathe(
      [
        [radius * 1.15, -1],
        [radius * 1.12, 0.35],
        [radius, 0.55],
        [radius * 0.94, height - 0.5],
        [radius * 1.2, height - 0.2],
        [radius * 1.2, height + 0.3],
        [0, height + 0.3],
      ],
      12,
    );
    this.part(body, 'stone', { at: [x, 0, z] }, 40);
    this.part(cone(radius * 1.35, radius * 1.9, 12), roof, { at: [x, height + 0.25, z] });
    return this.part(ball(0.16, 6, 4), 'gold', { at: [x, height + 0.3 + radius * 1.9, z] });
  }

  /** Pole with a pennant that points to the player's right. */
  flag(x: number, z: number, color: string, height = 2.4): this {
    this.part(post(0.07, height), 'white', { at: [x, 0, z] });
    this.part(ball(0.13, 6, 4), 'gold', { at: [x, height + 0.08, z] });
    const cloth = plate(
      [
        [0, 0.42],
        [-1.1, 0],
        [0, -0.42],
      ],
      0.08,
      0.9,
      0,
      [-0.35, 0],
    );
    return this.part(cloth, color, { at: [x, height - 0.45, z] });
  }

  /** Wall along z with battlements on top. */
  battlement(x: number, from: number, to: number, height: number, color = 'stone'): this {
    const length = to - from;
    this.block([0.7, height + 1, length], color, [x, (height - 1) / 2, (from + to) / 2], 0.08);
    const teeth = Math.round(length / 1.3);
    for (let i = 0; i < teeth; i++) {
      const z = from + ((i + 0.5) * length) / teeth;
      this.block([0.72, 0.4, 0.66], color, [x, height + 0.16, z], 0.08);
    }
    return this;
  }

  barrel(x: number, z: number): this {
    const body = lathe(
      [
        [0.36, 0],
        [0.46, 0.4],
        [0.36, 0.85],
        [0, 0.87],
      ],
      10,
    );
    return this.part(body, 'wood', { at: [x, 0, z] }).part(
      lathe(
        [
          [0.47, 0.3],
          [0.49, 0.4],
          [0.47, 0.5],
        ],
        10,
      ),
      'slate',
      { at: [x, 0, z] },
    );
  }

  crate(x: number, z: number, size = 0.9, turn = 12): this {
    this.block([size, size, size], 'wood', [x, size / 2, z], 0.08, turn);
    return this.block([size * 1.04, size * 0.18, size * 1.04], 'bark', [x, size / 2, z], 0.05, turn);
  }
}

export const post = (radius: number, height: number): Shape =>
  lathe(
    [
      [radius * 1.15, 0],
      [radius, height],
      [0, height],
    ],
    7,
  );

const cone = (radius: number, height: number, sides: number): Shape =>
  lathe(
    [
      [0, 0.08],
      [radius, 0],
      [radius * 0.5, height * 0.52],
      [0, height],
    ],
    sides,
  );
