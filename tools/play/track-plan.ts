import { FIRST_LEVEL } from '../../src/content/registry';
import { readTrack, type TrackMarker } from '../../src/content/runner/tracks/track-row';
import { TRACKS } from '../../src/content/runner/tracks/tracks';
import { crowdChange, readOperation } from '../../src/game/modes/operation';

/** Distances from the middle of the track: of a gate's centre, and of the crowd at the edge. */
const GATE = 2.5;
const EDGE = 4;
/** Distance behind an object at which the crowd turns towards the next one. */
const PASSED = 3;

/**
 * Objects on the track with the resource id `id`. `end` is the distance from the start up to which the crowd keeps to
 * the best side for that object.
 */
export const readPieces = (id: number) =>
  readTrack(TRACKS[id - FIRST_LEVEL.runner]).map((marker, i, { length }) => ({
    marker,
    end: i === length - 1 ? Number.POSITIVE_INFINITY : marker.z + PASSED,
  }));

/** Sideways position that leads through the better gate, or past an obstacle. */
export function bestSide({ what, operations, x = 0 }: TrackMarker, crowd: number): number {
  const [first, second] = operations.map((text) => crowdChange(readOperation(text), crowd));
  if (what === 'pair') return first >= second ? -GATE : GATE;
  if (what === 'gate' && first > 0) return x;
  return x > 0 ? -EDGE : EDGE;
}
