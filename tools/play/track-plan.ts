import { FIRST_LEVEL } from '../../src/content/registry';
import { readTrack, type TrackMarker } from '../../src/content/runner/tracks/track-row';
import { TRACKS } from '../../src/content/runner/tracks/tracks';
import { crowdChange, readOperation } from '../../src/game/modes/operation';

/** Of the middle of a gate, and as far as a crowd goes. */
const GATE = 2.5;
const EDGE = 4;
/** Units behind a piece until the crowd turns to the next one. */
const PASSED = 3;

/** What stands on the track of this resource id, and how far a crowd keeps to the side that is best for it. */
export const readPieces = (id: number) =>
  readTrack(TRACKS[id - FIRST_LEVEL.runner]).map((marker, i, { length }) => ({
    marker,
    end: i === length - 1 ? Number.POSITIVE_INFINITY : marker.z + PASSED,
  }));

/** Through the better gate, away from everything else. */
export function bestSide({ what, operations, x = 0 }: TrackMarker, crowd: number): number {
  const [first, second] = operations.map((text) => crowdChange(readOperation(text), crowd));
  if (what === 'pair') return first >= second ? -GATE : GATE;
  if (what === 'gate' && first > 0) return x;
  return x > 0 ? -EDGE : EDGE;
}
