import type { Triple } from '../../../scene3d';

/**
 * Pose of a figure 1.6 units high that faces +z, with its left side at +x. `chest`, `head` and the fields ending in
 * `Turn` are angles in degrees: positive x nods forward, positive y turns to the figure's left. Elbows and knees follow
 * the hands and feet.
 */
export interface Pose {
  /** Offset of the hips from their position at rest. */
  hips: Triple;
  hipsTurn: Triple;
  /** Rotation of the chest relative to the hips, and of the head relative to the chest. */
  chest: Triple;
  head: Triple;
  /**
   * Positions of the hands while the chest is at rest; they move along with the chest. The left hand holds the weapon,
   * upright if the hand isn't rotated.
   */
  handL: Triple;
  handLTurn: Triple;
  handR: Triple;
  handRTurn: Triple;
  /** Offsets of the feet from their position at rest. They don't move along with the hips. */
  footL: Triple;
  footLTurn: Triple;
  footR: Triple;
  footRTurn: Triple;
}

export interface Motion {
  /** Duration in seconds. */
  length: number;
  loop: boolean;
  /** Frames per second. */
  rate: number;
  /** Strength of the wind that blows capes and crests back while the figure runs; 0 by default. */
  wind?: number;
  pose(time: number): Pose;
}

export type Key = [time: number, changes: Partial<Pose>];

/**
 * Creates a motion from key poses; `base` has the values that a key leaves out. Interpolation is smooth and never
 * overshoots, so that a held pose stays still.
 */
export function keyed(base: Pose, keys: Key[], loop = false, rate = 20): Motion {
  const times = keys.map(([time]) => time);
  const length = times[times.length - 1];
  const parts = Object.keys(base) as (keyof Pose)[];
  const tracks = parts.map((part) =>
    [0, 1, 2].map((axis) => {
      const values = keys.map(([, changes]) => (changes[part] ?? base[part])[axis]);
      return smoothTrack(times, values, loop);
    }),
  );
  return {
    length,
    loop,
    rate,
    pose(time) {
      const pose = {} as Pose;
      parts.forEach((part, i) => {
        pose[part] = tracks[i].map((track) => track(time)) as Triple;
      });
      return pose;
    },
  };
}

/** Cubic interpolation with a slope of 0 at turning points. */
function smoothTrack(times: number[], values: number[], loop: boolean): (time: number) => number {
  const last = times.length - 1;
  const rise = (i: number) => (values[i + 1] - values[i]) / (times[i + 1] - times[i]);
  const slopes = values.map((_value, i) => {
    const before = i > 0 ? rise(i - 1) : loop ? rise(last - 1) : 0;
    const next = i < last ? rise(i) : loop ? rise(0) : 0;
    return before * next <= 0 ? 0 : (2 * before * next) / (before + next);
  });
  return (time) => {
    let i = 0;
    while (i < last - 1 && time > times[i + 1]) i++;
    const span = times[i + 1] - times[i];
    const t = Math.min(1, Math.max(0, (time - times[i]) / span));
    const [t2, t3] = [t * t, t * t * t];
    return (
      values[i] * (2 * t3 - 3 * t2 + 1) +
      slopes[i] * span * (t3 - 2 * t2 + t) +
      values[i + 1] * (3 * t2 - 2 * t3) +
      slopes[i + 1] * span * (t3 - t2)
    );
  };
}
