import * as W from '../../framework';

const SLOTS = [0, 1, 2, 3, 4, 5];
const SLOT_ANGLE = 60;
/** Largest angle in degrees between the pointer and the middle of the winning slot when the wheel stops. */
const SCATTER = 25;
/** The wheel's rotations, in degrees, at which the first slot arrives under the pointer and leaves it. */
const FIRST_START = 328;
const FIRST_END = 28;

export const SPINS_TO_BEST = 3;

/**
 * Picks the winning slot. `turns` counts the spins since the last best prize, including this one; from `SPINS_TO_BEST`
 * on, one of the `best` slots wins.
 */
export function drawSlot(turns: number, best: readonly number[]): number {
  const isBest = turns >= SPINS_TO_BEST && best.length > 0;
  const slots = isBest ? best : SLOTS.filter((slot) => !best.includes(slot));
  return W.Ran.pick([...slots], 1)[0];
}

export interface WheelTurn {
  /** Final rotation in degrees, including full turns. */
  angle: number;
  /** Milliseconds. */
  duration: number;
}

/** Random spin of a wheel with six slots, which stops on the given one. */
export function drawTurn(slot: number): WheelTurn {
  const rounds = 5 + Math.floor(5 * Math.random());
  const angle = SLOT_ANGLE * slot + W.Ran.intR(-SCATTER, SCATTER) + 360 * rounds;
  return { angle, duration: 4000 + 4000 * Math.random() };
}

/** Slot under the pointer when the wheel is rotated by this many degrees. */
export function slotAt(rotation: number): number {
  const angle = Math.floor(Math.abs(rotation)) % 360;
  return angle >= FIRST_START ? 0 : Math.max(0, Math.ceil((angle - FIRST_END) / SLOT_ANGLE));
}
