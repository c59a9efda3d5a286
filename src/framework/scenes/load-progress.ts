import { clock } from '../../engine';
import { EventBus, EventId } from '../events/event-bus';

/** After each of these, in milliseconds, the bar goes half as fast as before. */
const PHASE = 3000;
/** How long the bar takes to fill up at the end. */
const CLOSING = 500;
/** And how long it stays full. */
const FULL = 500;

/** Part of the bar that has filled after a time whose end nobody knows: half of what is left in each phase. */
export function progressAfter(ms: number): number {
  const phase = Math.floor(ms / PHASE);
  const rest = (ms - phase * PHASE) / PHASE;
  return 1 - 0.5 ** phase * (1 - rest / 2);
}

/** Announces how far the start has come. */
export class LoadProgress {
  private started = 0;
  private value = 0;
  /** When it was paused; 0 while it runs. */
  private pausedAt = 0;
  /** When the closing began, and from which value; 0 before it. */
  private ending = 0;
  private endingFrom = 0;

  start(): void {
    this.started = clock.now;
    this.ending = 0;
    this.pausedAt = 0;
    clock.everyFrame(this, this.advance);
  }

  advance(): void {
    if (this.pausedAt === 0) this.tell(progressAfter(clock.now - this.started));
  }

  /** The time until `resume` does not count. */
  pause(): void {
    if (this.pausedAt === 0) this.pausedAt = clock.now;
  }
  resume(): void {
    if (this.pausedAt > 0) this.started += clock.now - this.pausedAt;
    this.pausedAt = 0;
  }

  /** Fills up; `done` comes when the full bar has been seen. Only the first call counts. */
  end(done: () => void): void {
    if (this.ending > 0) return;
    this.ending = clock.now;
    this.endingFrom = this.value;
    clock.clear(this, this.advance);
    clock.everyFrame(this, this.close);
    clock.once(CLOSING + FULL, {}, done);
  }

  private close(): void {
    const part = Math.min(1, (clock.now - this.ending) / CLOSING);
    this.tell(this.endingFrom + (1 - this.endingFrom) * part);
    if (part === 1) clock.clear(this, this.close);
  }

  private tell(value: number): void {
    this.value = value;
    EventBus.BroadCast(EventId.LOAD_PROGRESS, value);
  }
}
