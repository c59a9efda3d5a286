/** Compares a parameter with a threshold: -1 less than, 0 equal to, 1 greater than. */
type Condition = readonly [name: string, comparison: -1 | 0 | 1, threshold: number];

/** Transition out of an animation state. */
export interface Transition {
  /** Conditions, all of which must be met. */
  ps: readonly Condition[];
  /**
   * Settings. `layer`: unused, there is only one. `waits`: unless 0, the state changes at the end of the current clip.
   * `fade`: cross-fade in seconds. `from`: start position in the new clip, as a fraction of its length.
   */
  p: readonly [layer: number, waits: number, _: number, fade: number, from: number];
  /** Name of the new state. */
  d: string;
}

/** The first transition whose conditions are all met, or null. */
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
