import { clock } from '../../engine';
import { EventBus, EventId } from '../events/event-bus';

/** The loading bar's speed halves each time this many milliseconds have passed. */
const PHASE = 3000;
/** Milliseconds in which the loading bar fills up once everything is loaded. */
const CLOSING = 500;
/** Milliseconds for which the full loading bar stays visible. */
const FULL = 500;

/**
 * Fill of the loading bar after `ms` milliseconds, 0 to 1. The loading time isn't known, so every `PHASE` milliseconds
 * the bar fills half of the rest, and never gets full.
 */
export function progressAfter(ms: number): number {
  const phase = Math.floor(ms / PHASE);
  const rest = (ms - phase * PHASE) / PHASE;
  return 1 - 0.5 ** phase * (1 - rest / 2);
}

/** Estimates the progress of the game's start, and sends it to the loading bar by events. */
export class LoadProgress {
  private started = 0;
  private value = 0;
  /** Time at which the bar was paused; 0 while it runs. */
  private pausedAt = 0;
  /** Time at which `end` was called (0 before that), and the value of the loading bar at that time. */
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

  pause(): void {
    if (this.pausedAt === 0) this.pausedAt = clock.now;
  }
  resume(): void {
    if (this.pausedAt > 0) this.started += clock.now - this.pausedAt;
    this.pausedAt = 0;
  }

  /** Fills the loading bar, shows it full for a moment, then calls `done`. Further calls do nothing. */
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
