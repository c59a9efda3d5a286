/** Draws a crowd of running soldiers on its own canvas. */
export interface Crowd {
  /** Draw calls of the last step. */
  readonly drawCalls: number;
  /** Moves, animates and draws all soldiers. */
  step(seconds: number, time: number): void;
}

/**
 * Steps measured in each animation frame. With a single one, the fixed cost of a frame would hide how much our renderer
 * and plain three.js differ.
 */
export const STEPS = 10;

const ROW = 10;

/**
 * Writes the position of the soldier `number` to `out`. The soldiers stand in rows of ten, and each moves a little in
 * every frame, as in a run.
 */
export function placeInRows(number: number, time: number, out: { x: number; y: number; z: number }): void {
  out.x = (number % ROW) - ROW / 2 + Math.sin(time + number) * 0.2;
  out.y = 0;
  out.z = Math.floor(number / ROW) + Math.cos(time + number) * 0.2;
}
