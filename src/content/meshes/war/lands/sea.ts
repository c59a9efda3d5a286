/*
 * Builds a beach around the rooms and a sea with two isles and three boats. Lists of positions
 * feed `Land` methods and the local helpers for parasols, shells and boats. The lighthouse and the
 * large palms stand on the isles at fixed positions, while the boats have to stay clear of the
 * islands' outlines.
 */
import { ball, lathe } from '../../../kit/shapes/primitives';
import type { PieceMesh } from '../../piece-mesh';
import { hull, lighthouse } from '../../seaside';
import { type GroundColors, HOME, Land, type Outline } from './land';

const BEACH: GroundColors = { top: 'sand', shore: 'sand' };

const ISLES: Outline[] = [
  { x: -15, z: 58, width: 8, length: 6 },
  { x: 17, z: 74, width: 11, length: 8 },
];

/** A beach with palms; boats and a lighthouse out at sea. */
export function sea(mesh: PieceMesh): void {
  const land = new Land(mesh, 0).islands(BEACH, HOME, ...ISLES).entrance('white', 'pine', 'red');
  // The last number is the lean in degrees, and a positive one tilts the palm towards -x. The
  // first palm, with size 1.5 and lean 14, has its crown at about x 16.7 instead of 17.6.
  for (const [x, z, size, lean] of [
    [17.6, 5, 1.5, 14],
    [18, 16, 1.8, -10],
    [17, 27, 1.6, 16],
    [-17.4, 9, 1.7, -14],
    [-17.8, 21, 1.5, 12],
    [-12, 33, 1.8, 10],
    [0, 33.2, 1.5, -16],
    [12, 32.6, 1.9, 8],
  ])
    land.palm(x, z, size, lean);
  for (const [x, z, color] of [
    [16.6, 10.6, 'red'],
    [-16.6, 15, 'blue'],
    [6, 32.4, 'gold'],
  ] as const)
    parasol(land, x, z, color);
  for (const [x, z] of [
    [11.6, 7],
    [12, 15],
    [11, 22],
    [3, 28.2],
    [-7, 28.6],
    [5, -2],
    [-6, -1.4],
  ])
    shell(land, x, z);
  land.barrel(16.2, 20).crate(16.4, 21.6, 1.1).rock(-16.4, 4, 0.9).rock(-16, 27, 1.2);
  lighthouse(land, [-15, -0.2, 58], 5, 2);
  land
    .palm(-11, 57, 2.4)
    .palm(14, 73, 3, -12)
    .palm(20, 72, 3.4, 10)
    .palm(18, 77, 2.8, 6)
    .hill(24, 77, 5, 'leaf');
  boat(land, 10, 46, 'red');
  boat(land, -3, 66, 'blue');
  boat(land, 4, 92, 'gold');
  land.hill(-36, 112, 14, 'leaf').hill(36, 118, 17, 'pine');
}

/**
 * The pole ends at 2.25, inside the canopy, which spans 2.1 to 2.76. The white slab lies on the
 * ground beside it, towards lower z.
 */
function parasol(land: Land, x: number, z: number, color: string): void {
  land.block([0.12, 2.3, 0.12], 'white', [x, 1.1, z], 0.03);
  land.part(
    lathe(
      [
        [1.35, 0],
        [0.9, 0.42],
        [0, 0.66],
      ],
      8,
    ),
    color,
    { at: [x, 2.1, z] },
    20,
  );
  land.block([1, 0.06, 1.9], 'white', [x - 0.3, 0.05, z - 1.4], 0.02, 20);
}

/**
 * Colour and turn come from the position, so the picture is the same on every run. The shell's
 * centre is at 0.02, so most of its lower half is hidden in the ground.
 */
const shell = (land: Land, x: number, z: number) =>
  land.part(ball([0.26, 0.1, 0.2], 7, 4), x > 8 ? 'rose' : 'white', {
    at: [x, 0.02, z],
    turn: [0, z * 40, 0],
  });

/** Boat on the water, which is about two units below the land. */
function boat(land: Land, x: number, z: number, color: string): void {
  // All heights here are absolute and fit the sea's surface at -1.88; they must change along with
  // it.
  land.part(hull(3), color, { at: [x, -1.3, z], turn: [0, 62, 0] });
  land.block([0.2, 5, 0.2], 'wood', [x, 0.8, z], 0.05);
  // A cone with three sides, flattened to a fifth of its depth, serves as the sail. It ends at
  // 3.2, just below the top of the mast at 3.3.
  land.part(
    lathe(
      [
        [1.7, 0],
        [0, 3.6],
      ],
      3,
    ),
    'white',
    { at: [x + 0.9, -0.4, z], scale: [1, 1, 0.2] },
    10,
  );
}
