/*
 * Builds a station on islands in the sea from two repeated parts, a dome and a mast. Both are
 * helpers that add their pieces to the `Land` they are given, and they derive all proportions from
 * one number. The same helpers therefore serve for small objects near the rooms and for large ones
 * on the isles.
 */
import { ball, lathe } from '../../../kit/shapes/primitives';
import type { PieceMesh } from '../../piece-mesh';
import { type GroundColors, HOME, Land, type Outline } from './land';

const DECK: GroundColors = { top: 'slate', shore: 'marble' };

const ISLES: Outline[] = [
  { x: 16, z: 54, width: 8, length: 6.5 },
  { x: -17, z: 66, width: 10, length: 8 },
  { x: 4, z: 92, width: 15, length: 10 },
];

/** A station in the sea: domes, masts and dishes. */
export function scifi(mesh: PieceMesh): void {
  const land = new Land(mesh, 0).islands(DECK, HOME, ...ISLES).entrance('blue', 'aqua', 'white');
  for (const [x, z, size] of [
    [17.6, 8, 1.5],
    [17.6, 22, 1.7],
    [-17.6, 13, 1.6],
    [-17.4, 27, 1.5],
    [-7, 33, 1.7],
    [10, 32.8, 1.6],
  ])
    dome(land, x, z, size);
  for (const [x, z] of [
    [17.2, 15],
    [-17.2, 5.5],
    [-17.2, 20],
    [1.5, 33],
  ])
    mast(land, x, z, 3.6);
  // One loop lays two rows of patches with opposite colours: seven along the right side, up to z
  // 25.6, and five across the far end, from x 6 to -11.6.
  for (let i = 0; i < 7; i++) {
    land.patch(11.6, 4 + i * 3.6, 0.8, i % 2 ? 'aqua' : 'white');
    if (i < 5) land.patch(6 - i * 4.4, 28.2, 0.8, i % 2 ? 'white' : 'aqua');
  }
  // The bases have radii of 3.8 and 2.5, and the centres are 6.3 apart, so the two domes barely
  // clear each other.
  dome(land, 14, 54, 3.4);
  dome(land, 20, 56, 2.2);
  mast(land, -17, 66, 13);
  dome(land, -12, 65, 2.8);
  dome(land, -21, 68, 2.4);
  dome(land, 4, 92, 7.5);
  for (const x of [-6, 14]) mast(land, x, 91, 12);
}

/**
 * `scale` enlarges a piece but not its position, so heights are multiplied by `size` here. The
 * knob ends at 1.5 times `size`: a dome of size 3.4 is 5.1 high. The lower part of the aqua ball
 * is below the ground.
 */
function dome(land: Land, x: number, z: number, size: number): void {
  land.part(
    lathe(
      [
        [1.12, 0],
        [1.08, 0.36],
        [0.9, 0.42],
        [0, 0.42],
      ],
      14,
    ),
    'white',
    { at: [x, 0, z], scale: size },
  );
  land.part(ball([0.9, 0.95, 0.9], 12, 8), 'aqua', { at: [x, 0.36 * size, z], scale: size });
  land.part(ball(0.14, 6, 4), 'gold', { at: [x, 1.36 * size, z], scale: size });
}

/**
 * All radii follow from the height. A mast of 3.6 has a `width` of 0.3, a foot with radius 0.6 and
 * blue rings at 1.62 and 2.52.
 */
function mast(land: Land, x: number, z: number, height: number): void {
  const width = height / 12;
  land.part(
    lathe(
      [
        [width * 2, 0],
        [width * 0.8, height * 0.25],
        [width * 0.45, height],
        [0, height],
      ],
      8,
    ),
    'white',
    { at: [x, 0, z] },
  );
  for (const share of [0.45, 0.7])
    land.part(
      lathe(
        [
          [width * 1.5, 0],
          [width * 1.7, width * 0.4],
          [width * 1.5, width * 0.8],
        ],
        12,
      ),
      'blue',
      { at: [x, height * share, z] },
    );
  // The ball's lower end is 0.4 of `width` below the top of the pole, so no gap shows.
  land.part(ball(width, 8, 5), 'red', { at: [x, height + width * 0.6, z] });
}
