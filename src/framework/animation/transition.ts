/** A parameter compared with a number: -1 lies below it, 0 equals it, 1 lies above it. */
type Condition = readonly [name: string, comparison: -1 | 0 | 1, threshold: number];

/** A way from one state of an animator to another. */
export interface Transition {
  /** All of them must hold. */
  ps: readonly Condition[];
  /**
   * The layer (there is one), whether to wait for the end of the clip, a place of no meaning, seconds of the
   * cross-fade, and the share of its length at which the new clip begins.
   */
  p: readonly [layer: number, waits: number, _: number, fade: number, from: number];
  /** The new state. */
  d: string;
}

/** The first one that holds. */
export function chooseTransition(
  transitions: readonly Transition[],
  parameters: ReadonlyMap<string, number>,
): Transition | null {
  for (const transition of transitions) {
    let holds = true;
    for (const [name, comparison, threshold] of transition.ps) {
      if (Math.sign((parameters.get(name) ?? Number.NaN) - threshold) !== comparison) holds = false;
    }
    if (holds) return transition;
  }
  return null;
}
