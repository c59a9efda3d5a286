import { clock, eases, Tween } from '../../../engine';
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

/** Lets the arrow swing over the dial until the owner's timers and the arrow's tweens are stopped. */
export function swing(arrow: UIObject, owner: object, legTime: number, leg = 0): void {
  Tween.to(arrow, { rotation: TURNS[leg] }, legTime, eases.linear);
  clock.once(legTime, owner, () => swing(arrow, owner, legTime, (leg + 1) % TURNS.length));
}
