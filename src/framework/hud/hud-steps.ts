import type { DisplayNode } from '../../display';
import { type Ease, eases, Tween, type Xy } from '../../engine';
import { jump2D } from '../motion/jump';

enum StepKind {
  move = 0,
  /** Moves to the end value in hops. */
  curve = 1,
  scale = 2,
  alpha = 3,
}

/** A short animation of an item, relative to the position where it is shown. */
export interface HudStep {
  n: StepKind;
  /** Name of the easing function. */
  e?: string;
  /** Duration in seconds. */
  d: number;
  /** If true, starts at the value `s` instead of the current one. */
  S?: boolean;
  s?: Xy;
  /** End value. Opacity and scale use only `x`; the end scale is the same in both directions. */
  v: Xy;
  /** Only for `curve`: height (`x`) and number (`y`) of the hops. */
  a?: Xy;
  /** Removes the item when the step ends, unless `next` follows. */
  c?: boolean;
  next?: HudStep[];
}

const VALUES = { [StepKind.scale]: ['scaleX', 'scaleY'], [StepKind.alpha]: ['alpha'] } as const;

/**
 * Starts all steps at once. A step with `next` is followed by those steps. Other steps call `finish` at their end if
 * `c` is set.
 */
export function playSteps(node: DisplayNode, steps: readonly HudStep[], finish: () => void): void {
  for (const step of steps) {
    const ended = () => {
      if (step.next?.length) playSteps(node, step.next, finish);
      else if (step.c) finish();
    };
    playStep(node, step, ended);
  }
}

function playStep(node: DisplayNode, { n, e = '', d, S, s, v, a }: HudStep, ended: () => void): void {
  const ms = d * 1000;
  const ease: Ease = (eases as Record<string, Ease>)[e] ?? eases.linear;
  if (n === StepKind.scale || n === StepKind.alpha) {
    const names = VALUES[n];
    if (S && s) for (const name of names) node[name] = name === 'scaleY' ? s.y : s.x;
    Tween.to(node, Object.fromEntries(names.map((name) => [name, v.x])), ms, ease, ended);
    return;
  }
  if (S && s) {
    node.x = s.x;
    node.y = s.y;
  }
  if (n === StepKind.curve) jump2D(node, v, a?.x ?? 0, a?.y ?? 1, ms, ended);
  else Tween.to(node, { x: v.x, y: v.y }, ms, ease, ended);
}
