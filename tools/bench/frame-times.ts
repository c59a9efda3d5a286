import type { CDPSession, Page } from 'playwright-core';

interface TraceEvent {
  name: string;
  /** Microseconds of processor time in the page's main thread. */
  tdur?: number;
}

/**
 * Milliseconds of script in each animation frame while `run` is running. Only processor time of the page's main thread
 * counts, not waiting for the GPU or other programs.
 */
export async function frameTimes(page: Page, run: () => Promise<unknown>): Promise<number[]> {
  const session = await page.context().browser()!.newBrowserCDPSession();
  const times: number[] = [];
  session.on('Tracing.dataCollected', ({ value }) => {
    for (const { name, tdur } of value as unknown as TraceEvent[])
      if (name === 'FireAnimationFrame' && tdur !== undefined) times.push(tdur / 1000);
  });
  await session.send('Tracing.start', { traceConfig: { includedCategories: ['devtools.timeline'] } });
  await run();
  await endTracing(session);
  await session.detach();
  return times.sort((a, b) => a - b);
}

async function endTracing(session: CDPSession): Promise<void> {
  const complete = new Promise((done) => session.once('Tracing.tracingComplete', done));
  await session.send('Tracing.end');
  await complete;
}

/** Percentile of sorted times: `share` of them are no longer than the result. */
export function timeAt(share: number, times: number[]): number {
  return times[Math.min(times.length - 1, Math.floor(times.length * share))];
}
