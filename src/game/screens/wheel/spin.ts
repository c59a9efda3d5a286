import * as Ad from '../../../ads';
import * as W from '../../../framework';

/** Width of a slot in degrees. */
const SLOT = 60;
/** The best prize is never drawn at random: every third spin wins it. */
export const BEST_SLOT = 5;
export const SPINS_TO_BEST = 3;
const LAST_BY_CHANCE = 4;

export interface Spin extends Ad.WheelTurn {
  slot: number;
}

/** Draws the result of a spin. `turns` counts the spins since the last best prize, including this one. */
export function drawSpin(turns: number): Spin {
  const slot = turns >= SPINS_TO_BEST ? BEST_SLOT : W.Ran.int(LAST_BY_CHANCE, 0);
  return { slot, ...Ad.drawTurn(slot) };
}

/** Slot under the needle. The wheel turns clockwise, so the slots pass in ascending order. */
export function slotAt(rotation: number): number {
  const angle = Math.floor(Math.abs(rotation)) % 360;
  return angle >= 360 - SLOT / 2 ? 0 : Math.max(0, Math.ceil((angle - SLOT / 2) / SLOT));
}
