import { eases, Tween } from '../../../engine';
import type { UIObject } from '../../../ui';

/** Zones of the dial: the upper end of each in degrees, and the factor by which it multiplies the reward. */
const ZONES = [
  { end: -37, factor: 2 },
  { end: 23, factor: 3 },
  { end: 60, factor: 4 },
  { end: 100, factor: 5 },
];
const START = -100;

/** Factor of the zone at which the arrow points. Outside the dial it is `last`, the previous factor. */
export function multiplierAt(degrees: number, last: number): number {
  if (degrees < START) return last;
  return ZONES.find(({ end }) => degrees <= end)?.factor ?? last;
}

const TURNS = [100, 0, -100, 0];

/** Swings the arrow over the dial and back until its tweens are cleared. */
export class Swing {
  private leg = 0;
  private turn!: Tween;

  constructor(
    private readonly arrow: UIObject,
    /** Milliseconds from the middle of the dial to one of its ends. */
    private readonly time: number,
  ) {
    this.go();
  }

  pause(): void {
    this.turn.pause();
  }
  /** Continues from where the arrow was paused. */
  resume(): void {
    this.turn.resume();
  }

  private readonly go = () => {
    const rotation = TURNS[this.leg++ % TURNS.length];
    this.turn = Tween.to(this.arrow, { rotation }, this.time, eases.linear, this.go);
  };
}
