import type { Triple } from '../../../scene3d';

/**
 * How a soldier stands at one moment, for a figure 1.6 units high that faces +z with its left side at +x. Turns are
 * degrees about x (positive nods forward), y (positive to its left) and z. Hands and feet are told by their places;
 * elbows and knees follow.
 */
export interface Pose {
  /** Shift of the hips from where they stand at rest. */
  hips: Triple;
  hipsTurn: Triple;
  /** On top of the hips' turn. */
  chest: Triple;
  head: Triple;
  /** Places as the chest sees them; the left hand holds the weapon, which points up when the hand is not turned. */
  handL: Triple;
  handLTurn: Triple;
  handR: Triple;
  handRTurn: Triple;
  /** Shifts from where the feet stand, seen from the ground. */
  footL: Triple;
  footLTurn: Triple;
  footR: Triple;
  footRTurn: Triple;
}

export interface Motion {
  /** Seconds. */
  length: number;
  loop: boolean;
  /** Pictures a second. */
  rate: number;
  /** Blows capes and crests back while the figure moves forward; 0. */
  wind?: number;
  pose(time: number): Pose;
}

export type Key = [time: number, changes: Partial<Pose>];

/**
 * A motion through key poses; what a key leaves out is as in `base`. Between keys every value runs smoothly without
 * overshooting, so that a pose that is held stands still.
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

/** Cubic pieces whose slopes are 0 at turning points. */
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
