/** A crowd of running soldiers on a canvas of its own. */
export interface Crowd {
  /** Of the last step. */
  readonly drawCalls: number;
  /** Moves and animates everybody, then draws. */
  step(seconds: number, time: number): void;
}

/** Steps in an animation frame: what a frame costs by itself must not hide the difference between two crowds. */
export const STEPS = 10;

const ROW = 10;

/** Everybody gets a new place in every frame, as in a run. */
export function placeInRows(number: number, time: number, out: { x: number; y: number; z: number }): void {
  out.x = (number % ROW) - ROW / 2 + Math.sin(time + number) * 0.2;
  out.y = 0;
  out.z = Math.floor(number / ROW) + Math.cos(time + number) * 0.2;
}
