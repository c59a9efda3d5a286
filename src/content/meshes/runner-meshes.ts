import { lyingPlane, standingPlane } from './flat';
import { gatePost } from './gate-post';
import type { FittedRow } from './mesh-rows';
import * as obstacles from './obstacles';
import type { NodePlace } from './piece-mesh';
import { road } from './road';
import { castleStage } from './stages/castle';
import { skyStage } from './stages/clouds';
import { harbourStage } from './stages/harbour';

/** Meshes that are shared by several nodes, each with its own scale. */
const plain = {
  mesh_plane: lyingPlane(),
  /** Signs and digits on gates. They are 1.2 wide but only 1 apart, which keeps them readable from afar. */
  gate_sign: lyingPlane(1.2, 1.2),
  gate_digit: lyingPlane(1.2, 1.5),
  plane: standingPlane,
  'roadend-mesh': road,
};

const onPost: NodePlace = { at: [0, 0.16273, 0], scale: [0.3533342, 0.3533342, 0.3533342] };
const stageAt = (x: number): NodePlace => ({ at: [x, -0.1, 12.5], scale: [2.5, 2.5, 2.5] });

/** Meshes that are each built for one particular node. */
const fitted = {
  Cube: { build: gatePost, place: { scale: [0.3006, 2.0165, 0.3977] } },
  Pillar_HorizontalObstacle: { build: obstacles.rollerPosts, place: onPost },
  prop_HorizontalObstacle: { build: obstacles.roller, place: onPost },
  prop_HorizontalObstacle_2: {
    build: obstacles.hammer,
    place: { at: [0, -0.3530756, 0], scale: [0.2006111, 0.3987347, 0.2006111] },
  },
  prop_Saw: {
    build: obstacles.blade,
    place: { rotation: [-Math.SQRT1_2, 0, 0, -Math.SQRT1_2], scale: [122.1543, 122.1542, 83.04033] },
  },
  prop_TopSilindir: { build: obstacles.pillar, place: { scale: [1.471712, 1.471712, 1.471712] } },
  SpikeObstacle: {
    build: obstacles.spikeRow,
    place: {
      at: [0.4499664, 0.7499464, -0.4499693],
      rotation: [0, Math.SQRT1_2, 0, -Math.SQRT1_2],
      scale: [0.2999795, 0.3286566, 0.2999795],
    },
  },
  map_1: { build: castleStage, place: stageAt(-0.1) },
  map_2: { build: harbourStage, place: stageAt(0) },
  map_3: { build: skyStage, place: stageAt(0) },
} satisfies Record<string, FittedRow>;

/** Meshes on and around the track. Other modes use the planes as well. */
export const RUNNER_MESHES = { plain, fitted };
