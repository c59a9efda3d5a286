import type { PoseSource } from '../../scene3d';
import { turnOf } from '../kit/turns';
import { HINGE, TRAP_BONES } from '../meshes/tower/trap';

const SECONDS = 1.6;
const FRAMES = 24;
/** Degrees by which each jaw closes, and the fraction of the clip that this takes. */
const BITE = 24;
const SHUT = 0.1;

/** Angle of the jaws at a time from 0 to 1. They close fast and open slowly. */
function biteAt(time: number): number {
  return BITE * (time < SHUT ? time / SHUT : (1 - (time - SHUT) / (1 - SHUT)) ** 2);
}

const [x, y, z] = HINGE;
/** Rotation and position of each bone, with the jaws closed by `bite` degrees. */
const pose = (bite: number): number[] => [
  ...turnOf([0, 0, bite]),
  ...[x, y, z],
  ...[0, 0, 0, 1, 0, 0, 0],
  ...turnOf([0, 0, -bite]),
  ...[-x, y, z],
];

export const snapping: PoseSource = {
  name: 'proptraps',
  bones: TRAP_BONES,
  rest: pose(0),
  clips: [
    {
      name: 'idle',
      loop: true,
      length: SECONDS,
      frames: Array.from({ length: FRAMES + 1 }, (_, i) => pose(biteAt((i % FRAMES) / FRAMES))).flat(),
    },
  ],
};
