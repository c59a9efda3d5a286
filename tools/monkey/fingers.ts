import type { CDPSession, Page } from 'playwright-core';
import { type Spot, Thumb } from '../play/thumb';
import type { Chance } from './chance';

type Touch = 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel';

/** One drag in so many is taken away by the system, or gets company of another finger at one of its places. */
const CANCELLED = 10;
const JOINED = 20;
/** One tap in so many is a double one. */
const DOUBLE = 5;

/** Real touches at places and in a rhythm that chance finds. `wait` lets the game play on. */
export class Fingers {
  private readonly thumb = new Thumb();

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

  /** Now and then a double one. */
  async tap(spot: Spot): Promise<void> {
    await this.restOn(spot);
    if (this.chance.upTo(DOUBLE) > 0) return;
    await this.wait(this.thumb.rest());
    await this.restOn(this.thumb.near(spot));
  }

  private async restOn(spot: Spot): Promise<void> {
    await this.touch('touchStart', spot);
    await this.wait(this.thumb.rest());
    await this.touch('touchMove', this.thumb.near(spot));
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
