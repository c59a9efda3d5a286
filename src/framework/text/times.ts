import { clock } from '../../engine';

const two = (n: number): string => String(n).padStart(2, '0');
const marks = new Map<string, number>();

/** Current time, and times as text. */
export class Times {
  /** Current time in milliseconds, for measuring durations. */
  static getNow(): number {
    return clock.wallClock();
  }
  /** Milliseconds since a time that `getNow` returned. */
  static getDuan(t: number): number {
    return Times.getNow() - t;
  }
  /** Minutes, seconds and milliseconds, as in 01:01:234. */
  static toClock(ms: number): string {
    const rest = String(Math.floor(ms % 1000)).padStart(3, '0');
    return `${two(Math.floor(ms / 60000))}:${two(Math.floor((ms / 1000) % 60))}:${rest}`;
  }
  /** Today's date in the player's time zone, as in 2026-01-31. */
  static today(): string {
    const now = new Date(clock.date());
    return `${now.getFullYear()}-${two(now.getMonth() + 1)}-${two(now.getDate())}`;
  }
  static frame(): number {
    return clock.frame;
  }
  /** Stores the current time under a name, to be looked at in the debugger. */
  static ts(name: string): void {
    marks.set(name, Times.getNow());
  }
  /** Marks the end of a measurement that `ts` has begun. Does nothing in a released game. */
  static te(_name: string, _extra = 0): void {}
}
