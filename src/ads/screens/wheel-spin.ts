import * as W from '../../framework';

const SLOTS = [0, 1, 2, 3, 4, 5];
const SLOT_ANGLE = 60;
/** Degrees by which the wheel stops beside the middle of a slot. */
const SCATTER = 25;
/** Where the first slot begins and ends. */
const FIRST_START = 328;
const FIRST_END = 28;

export const SPINS_TO_BEST = 3;

/** `turns` counts the spins since the last best prize, this one included. */
export function drawSlot(turns: number, best: readonly number[]): number {
  const isBest = turns >= SPINS_TO_BEST && best.length > 0;
  const slots = isBest ? best : SLOTS.filter((slot) => !best.includes(slot));
  return W.Ran.pick([...slots], 1)[0];
}

export interface WheelTurn {
  /** Where the wheel stops, full turns included. */
  angle: number;
  /** Milliseconds. */
  duration: number;
}

/** How a wheel of six slots comes to a slot. */
export function drawTurn(slot: number): WheelTurn {
  const rounds = 5 + Math.floor(5 * Math.random());
  const angle = SLOT_ANGLE * slot + W.Ran.intR(-SCATTER, SCATTER) + 360 * rounds;
  return { angle, duration: 4000 + 4000 * Math.random() };
}

/** Slot under the pointer. */
export function slotAt(rotation: number): number {
  const angle = Math.floor(Math.abs(rotation)) % 360;
  return angle >= FIRST_START ? 0 : Math.max(0, Math.ceil((angle - FIRST_END) / SLOT_ANGLE));
}
