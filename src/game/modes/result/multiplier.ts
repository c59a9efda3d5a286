import { eases, Tween } from '../../../engine';
import type { UIObject } from '../../../ui';

/** Upper ends of the dial's zones in degrees; the first begins at -100. */
const ZONES = [
  { end: -37, factor: 2 },
  { end: 23, factor: 3 },
  { end: 60, factor: 4 },
  { end: 100, factor: 5 },
];
const START = -100;

/** Of the zone that the arrow points at; outside of the dial it keeps the last one. */
export function multiplierAt(degrees: number, last: number): number {
  if (degrees < START) return last;
  return ZONES.find(({ end }) => degrees <= end)?.factor ?? last;
}

const TURNS = [100, 0, -100, 0];

/** Lets the arrow swing over the dial until its tweens are ended. */
export class Swing {
  private leg = 0;
  private turn!: Tween;

  constructor(
    private readonly arrow: UIObject,
    /** Milliseconds of a quarter. */
    private readonly time: number,
  ) {
    this.go();
  }

  pause(): void {
    this.turn.pause();
  }
  /** On from where it rests. */
  resume(): void {
    this.turn.resume();
  }

  private readonly go = () => {
    const rotation = TURNS[this.leg++ % TURNS.length];
    this.turn = Tween.to(this.arrow, { rotation }, this.time, eases.linear, this.go);
  };
}
