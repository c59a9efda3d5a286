import { clock, host } from '../../engine';

/** What an app that measures starts puts on the page: its list of times, and since when the next one counts. */
interface Reporter {
  start_report?: number[];
  start_mark?: number;
}

/** Tells such an app, in milliseconds, how long the start took. */
export function reportStart(): void {
  const page = globalThis as Reporter;
  if (!host.platform || !page.start_report) return;
  const now = clock.date();
  page.start_report.push(now - (page.start_mark ?? now));
  page.start_mark = now;
}
