import { clock } from '../../engine';

const two = (n: number): string => String(n).padStart(2, '0');
const marks = new Map<string, number>();

/** Wall-clock time and its texts. */
export class Times {
  /** Milliseconds, to measure what has passed. */
  static getNow(): number {
    return clock.wallClock();
  }
  /** Milliseconds since then. */
  static getDuan(t: number): number {
    return Times.getNow() - t;
  }
  /** Minutes, seconds and milliseconds, as 01:01:234. */
  static toClock(ms: number): string {
    const rest = String(Math.floor(ms % 1000)).padStart(3, '0');
    return `${two(Math.floor(ms / 60000))}:${two(Math.floor((ms / 1000) % 60))}:${rest}`;
  }
  /** The player's date, as 2026-01-31. */
  static today(): string {
    const now = new Date(clock.date());
    return `${now.getFullYear()}-${two(now.getMonth() + 1)}-${two(now.getDate())}`;
  }
  static frame(): number {
    return clock.frame;
  }
  /** Notes the time under a name, for a look in the debugger. */
  static ts(name: string): void {
    marks.set(name, Times.getNow());
  }
  /** Counterpart of `ts`; nothing is measured in a released game. */
  static te(_name: string, _extra = 0): void {}
}
