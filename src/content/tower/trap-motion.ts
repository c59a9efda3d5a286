import type { PoseSource } from '../../scene3d';
import { turnOf } from '../kit/turns';
import { HINGE, TRAP_BONES } from '../meshes/tower/trap';

const SECONDS = 1.6;
const FRAMES = 24;
/** How far the jaws come together, in degrees, and at which share of the time they have. */
const BITE = 24;
const SHUT = 0.1;

/** They snap, then open slowly. */
function biteAt(time: number): number {
  return BITE * (time < SHUT ? time / SHUT : (1 - (time - SHUT) / (1 - SHUT)) ** 2);
}

const [x, y, z] = HINGE;
/** Turn and place of each bone when the jaws have come together by so many degrees. */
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
