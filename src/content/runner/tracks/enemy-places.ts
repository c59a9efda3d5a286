import { type EnemyGroup, readEnemies, readKinds, readTrack, type TrackRow } from './track-row';

interface EnemyPlace {
  x: number;
  z: number;
  /** Merge level of the enemy, 1 to 8. */
  kind: number;
}

/** x positions, in the order in which they are assigned to enemies. */
const LANES = [-2.7, 0.9, 2.7, -0.9, 3.6, -3.6, 1.8, -1.8, 0];
/** Minimum distance from an enemy to a gate, an obstacle or the pickup. */
const ROOM = 2.5;

/** Enemies of track 1. Those with `alsoLighter` 1 are also on track 21, which is an easier version of track 1. */
const FIRST_TRACK: readonly (readonly [x: number, z: number, kind: number, alsoLighter: 0 | 1])[] = [
  [-2.4, 30.3, 1, 0],
  [1.8, 30.4, 1, 0],
  [-0.3, 32.4, 1, 0],
  [2.9, 34.5, 1, 1],
  [-3.1, 34.6, 1, 1],
  [-2.7, 66.2, 1, 1],
  [2.7, 66.3, 1, 0],
  [0.9, 68.9, 1, 1],
  [-3.6, 69, 1, 1],
  [-0.9, 71.5, 1, 0],
  [3.2, 71.6, 1, 1],
  [-2.9, 86.2, 1, 1],
  [-0.9, 86.2, 1, 1],
  [1.1, 86.3, 1, 0],
  [3.1, 86.3, 1, 1],
  [-2.2, 110.8, 1, 1],
  [2.2, 110.8, 1, 1],
  [0, 111.9, 1, 0],
  [-3.3, 113.2, 1, 1],
  [3.3, 113.2, 1, 1],
  [1, 113.3, 2, 0],
  [-1.8, 138.3, 2, 1],
  [1.8, 140.4, 3, 0],
  [-3, 141.5, 4, 0],
  [2.6, 143.9, 7, 1],
  [-0.4, 144.5, 8, 1],
];

/** Positions of a track's enemies. Nothing is random, so every build writes the same files. */
export function enemyPlaces(row: TrackRow): EnemyPlace[] {
  const kinds = readKinds(row.kinds);
  if (!row.enemies) return firstTrack(kinds);
  const taken = readTrack(row);
  const isFree = (x: number, z: number) =>
    taken.every((marker) => Math.hypot((marker.x ?? 0) - x, marker.z - z) >= ROOM);
  let lane = 0;
  const places = readEnemies(row).flatMap((group) =>
    depths(group).map((z) => {
      while (!isFree(LANES[lane % LANES.length], z)) lane++;
      return { x: LANES[lane++ % LANES.length], z };
    }),
  );
  // `kinds` is sorted, so enemies of higher merge levels are nearer to the finish.
  return places.map((place, i) => ({ ...place, kind: kinds[i] }));
}

const depths = ({ from, to, count }: EnemyGroup): number[] =>
  Array.from({ length: count }, (_, i) =>
    count === 1 ? from : Number((from + ((to - from) * i) / (count - 1)).toFixed(2)),
  );

function firstTrack(kinds: number[]): EnemyPlace[] {
  const all = kinds.length === FIRST_TRACK.length;
  const places = FIRST_TRACK.filter((place) => all || place[3] === 1).map(([x, z, kind]) => ({ x, z, kind }));
  if (places.map(({ kind }) => kind).join() !== kinds.join())
    throw new Error('"kinds" does not match the enemies of the first track');
  return places;
}
