import type { Triple } from '../../../scene3d';
import { turned } from '../../kit/turns';
import { minus, plus, times, unit } from '../../kit/vectors';
import { SWINGING } from './joints';
import { aimed, type Placement, seenFrom } from './rig';

const STEPS_A_SECOND = 120;
const PULL = 160;
const DRAG = 9;
/** Gravity. It makes a cape hang down even when its owner leans. */
const WEIGHT = 5;

/** Simulates capes and crests, which lag behind the body: each has a tip on a spring. */
export class Swing {
  private readonly tips: { at: Triple; speed: Triple }[] = [];

  constructor(private readonly wind = 0) {}

  /** Advances the simulation by `seconds` and adds the swinging bones to the placement. */
  follow(placement: Placement, seconds: number): void {
    SWINGING.forEach((part, i) => {
      const holder = placement.get(part.parent)!;
      const pivot = seenFrom(holder, part.parent, part.pivot);
      const goal = seenFrom(holder, part.parent, part.tip);
      this.tips[i] ??= { at: goal, speed: [0, 0, 0] };
      const tip = this.tips[i];
      const steps = Math.max(1, Math.round(seconds * STEPS_A_SECOND));
      for (let step = 0; step < steps && seconds > 0; step++) {
        const force = plus(times(minus(goal, tip.at), PULL), [0, this.wind * 0.25 - WEIGHT, -this.wind]);
        tip.speed = plus(times(tip.speed, 1 - DRAG / STEPS_A_SECOND), times(force, 1 / STEPS_A_SECOND));
        tip.at = plus(tip.at, times(tip.speed, 1 / STEPS_A_SECOND));
      }
      const rest = minus(part.tip, part.pivot);
      const length = Math.hypot(...rest);
      // Keeps the tip outside of the back or head to which the part is attached.
      const back = turned([0, 0, -1], holder.turn);
      const away = minus(tip.at, pivot);
      const behind = away[0] * back[0] + away[1] * back[1] + away[2] * back[2];
      const least = -rest[2] * 0.7;
      const free = behind < least ? plus(away, times(back, least - behind)) : away;
      tip.at = plus(pivot, times(unit(free), length));
      placement.set(part.bone, { at: pivot, turn: aimed(holder.turn, rest, free) });
    });
  }
}
