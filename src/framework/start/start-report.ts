import { clock, host } from '../../engine';

/**
 * Set by a phone app that measures how long games take to start. `start_report`: durations in milliseconds.
 * `start_mark`: time from which the next duration is measured.
 */
interface Reporter {
  start_report?: number[];
  start_mark?: number;
}

/** Reports the duration of the start, in milliseconds, to an app that measures it. */
export function reportStart(): void {
  const page = globalThis as Reporter;
  if (!host.platform || !page.start_report) return;
  const now = clock.date();
  page.start_report.push(now - (page.start_mark ?? now));
  page.start_mark = now;
}
