import type { CDPSession, Page } from 'playwright-core';
import { type Spot, Thumb } from '../play/thumb';
import type { Chance } from './chance';

type Touch = 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel';

/** One in 10 drags is cancelled by the system. At one in 20 points of a drag a second finger joins for a moment. */
const CANCELLED = 10;
const JOINED = 20;
/** One in this many taps is a double tap. */
const DOUBLE = 5;

/** Sends real touches with random places and pauses. During a pause, the function `wait` plays the game. */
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

  /** Taps once, or sometimes twice. */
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

  /** Drags a finger through all points without lifting it. */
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
