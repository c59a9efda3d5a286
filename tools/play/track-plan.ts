import { readTrack, type TrackMarker } from '../../src/content/runner/tracks/track-row';
import { TRACKS } from '../../src/content/runner/tracks/tracks';
import { crowdChange, readOperation } from '../../src/game/modes/operation';

/** Of the middle of a gate, and as far as a crowd goes. */
const GATE = 2.5;
const EDGE = 4;
/** Units behind a piece until the crowd turns to the next one. */
const PASSED = 3;
const MOST = 60;

type Turn = readonly [way: number, side: number];

/** From where on the crowd keeps to which side: through the better gates, away from everything else. */
export function planTrack(track: number): Turn[] {
  let crowd = 1;
  let from = 0;
  return readTrack(TRACKS[track - 1]).map((marker) => {
    const { side, change } = best(marker, crowd);
    crowd = Math.min(MOST, crowd + change);
    const turn: Turn = [from, side];
    from = marker.z + PASSED;
    return turn;
  });
}

function best({ what, operations, x = 0 }: TrackMarker, crowd: number): { side: number; change: number } {
  const changes = operations.map((text) => crowdChange(readOperation(text), crowd));
  if (what === 'pair') {
    const change = Math.max(...changes);
    return { side: change === changes[0] ? -GATE : GATE, change };
  }
  if (what === 'gate' && changes[0] > 0) return { side: x, change: changes[0] };
  return { side: x > 0 ? -EDGE : EDGE, change: 0 };
}
