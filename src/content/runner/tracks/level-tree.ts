import type { NodeRecord, Quadruple } from '../../../scene3d';
import { PROP } from '../../kit/piece-file';
import { meshNode, node } from '../../kit/tree';
import { HALF_TURN } from '../../kit/turns';
import { ROAD_WIDTH } from '../../meshes/road';
import { enemyPlaces } from './enemy-places';
import { FINISHES, type Finish, readTrack, type TrackMarker, type TrackRow } from './track-row';

/** Paths of the road's mesh and materials, relative to the level file. */
interface RoadFiles {
  mesh: string;
  surface: string;
  side: string;
}

/** Rotates a piece that is long in z, so that it lies across the track. */
const QUARTER_TURN: Quadruple = [0, Math.SQRT1_2, 0, -Math.SQRT1_2];

/** Empty nodes that mark where pieces are placed, by kind of piece: name, height, default x and default rotation. */
const MARKERS: Record<string, { name?: string; y: number; x?: number; rotation?: Quadruple }> = {
  pair: { name: 'multiplyparent0', y: 1.0846, x: 0 },
  gate: { name: 'multiplyparent1', y: 1.0846 },
  horizontalobstacle: { y: 0.58 },
  horizontalobstacle_2: { y: 1.08 },
  moving_saw_1: { y: 0.7, x: -0.2 },
  moving_spike_1: { y: 0.7, x: 0.05 },
  saw: { y: 0.7 },
  spikeobstacle: { y: 0, rotation: QUARTER_TURN },
  top_silindir: { y: 1.351 },
};

/** z at which the road begins. The crowd starts at z = 0, with the camera behind it. */
const ROAD_START = -20;

/** Builds a level: the road, and empty markers for pieces and enemies. The game relies on their names and order. */
export function levelTree(number: number, row: TrackRow, road: RoadFiles): NodeRecord {
  const { road: roadLength, back = 0 }: Finish = FINISHES[row.finish];
  const roadend = meshNode('roadend', road.mesh, [road.surface, road.side], {
    at: [0, 0, ROAD_START],
    scale: [ROAD_WIDTH, ROAD_WIDTH, roadLength],
  });
  const markers = readTrack(row);
  return node(`level_${number}`, {}, [
    node('static', { at: [0, 0, -back] }, [roadend, node('env')]),
    node('hp', {}, [
      ...markers.filter(({ what }) => what !== 'pickup').map((marker) => markerNode(marker, number)),
      // The pickup must come last: once it is placed, the game treats the track as built.
      ...markers.filter(({ what }) => what === 'pickup').map((marker) => pickupNode(marker, number)),
    ]),
    node('finish', { at: [0, 0, row.finish] }),
    node(
      'hp_enemy',
      {},
      enemyPlaces(row).map(({ x, z, kind }, i, { length }) => {
        const y = i === length - 1 ? (row.lastEnemy ?? 0) : 0;
        return node(`enemy_${kind}`, { at: [x, y, z], rotation: HALF_TURN });
      }),
    ),
  ]);
}

function markerNode({ what, x, z, operations, along }: TrackMarker, level: number): NodeRecord {
  const form = MARKERS[what];
  const side = x ?? form?.x;
  if (side === undefined) throw new Error(`track ${level}: "${what}" at ${z} has no place`);
  return node([form.name ?? what, ...operations].join('_'), {
    at: [side, form.y, z],
    rotation: along ? undefined : form.rotation,
  });
}

function pickupNode({ x = 0, z }: TrackMarker, level: number): NodeRecord {
  // The game only looks for "prop_ad" in the name, but code outside the game may look for the full name.
  const copy = level <= 20 ? ' (1)' : level === 23 ? ' (2)' : '';
  return node(`prop_ad${copy}`, { at: [x, 0, z], layer: PROP });
}
