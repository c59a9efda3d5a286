import type { CDPSession, Page } from 'playwright-core';
import type { Chance } from './chance';

export interface Spot {
  x: number;
  y: number;
}

type Touch = 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel';

/** One drag in so many is taken away by the system, or gets company of another finger at one of its places. */
const CANCELLED = 10;
const JOINED = 20;

/** Real touches at places and in a rhythm that chance finds. `wait` lets the game play on. */
export class Fingers {
  private constructor(
    private readonly page: Page,
    private readonly touches: CDPSession,
    private readonly chance: Chance,
    private readonly wait: (ms: number) => Promise<void>,
  ) {}

  static async of(page: Page, chance: Chance, wait: (ms: number) => Promise<void>): Promise<Fingers> {
    return new Fingers(page, await page.context().newCDPSession(page), chance, wait);
  }

  anywhere(): Spot {
    const { width, height } = this.page.viewportSize()!;
    return { x: this.chance.upTo(width), y: this.chance.upTo(height) };
  }

  async tap(spot: Spot): Promise<void> {
    await this.touch('touchStart', spot);
    await this.wait(this.chance.upTo(100));
    await this.touch('touchEnd');
  }

  /** From place to place without letting go. */
  async drag(way: readonly Spot[], longestStop: number): Promise<void> {
    await this.touch('touchStart', way[0]);
    for (const spot of way.slice(1)) {
      await this.wait(this.chance.upTo(longestStop));
      await this.touch('touchMove', spot);
      if (this.chance.upTo(JOINED) > 0) continue;
      await this.touch('touchStart', spot, this.anywhere());
      await this.wait(this.chance.upTo(100));
      await this.touch('touchEnd', spot);
    }
    await this.wait(this.chance.upTo(longestStop));
    await this.touch(this.chance.upTo(CANCELLED) === 0 ? 'touchCancel' : 'touchEnd');
  }

  private async touch(type: Touch, ...fingers: Spot[]): Promise<void> {
    const touchPoints = fingers.map(({ x, y }, id) => ({ x, y, id }));
    await this.touches.send('Input.dispatchTouchEvent', { type, touchPoints });
  }
}
