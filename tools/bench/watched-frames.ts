import type { Page } from 'playwright-core';
import { frameTimes, timeAt } from './frame-times';
import { SLOWER, showFrames } from './measured-page';

const FRAMES = 40;

/**
 * Collects the script times and draw calls of frames that are measured at several moments, and prints them in one line.
 */
export class WatchedFrames {
  private readonly times: number[] = [];
  private readonly draws: number[] = [];

  constructor(private readonly name: string) {}

  /** Draws and measures some frames with the processor slowed down to a phone's speed. */
  async watch(page: Page, frames = FRAMES): Promise<void> {
    const session = await page.context().newCDPSession(page);
    await page.evaluate(showFrames, 5);
    await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
    this.times.push(
      ...(await frameTimes(page, async () => {
        this.draws.push(...(await page.evaluate(showFrames, frames)));
      })),
    );
    await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    await session.detach();
  }

  report(): void {
    const times = this.times.sort((a, b) => a - b);
    const [median, late] = [0.5, 0.95].map((share) => timeAt(share, times).toFixed(1).padStart(5));
    console.log(
      `${this.name.padEnd(16)} ${median} ms per frame (target 8), 95 % below ${late} ms (target 12), ` +
        `${Math.max(...this.draws)} draw calls (target 80)`,
    );
  }

  reportSlowest(wanted: number): void {
    console.log(
      `${this.name.padEnd(16)} ${Math.max(...this.times)
        .toFixed(1)
        .padStart(5)} ms in the slowest frame (target ${wanted})`,
    );
  }
}
