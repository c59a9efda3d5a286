import { stage } from '../../display';
import { NativeBridge } from '../channel/native-bridge';
import * as Ad from '../index';
import { FakeHost, settle } from './fake-host';
import { onEveryPage } from './platform-names';
import { passTo, startLayer } from './test-layer';

/** What a test says of a video, in the order in which it happens. */
export type Step = 'refuse' | 'throw' | 'request' | 'load' | 'open' | 'error' | 'watch' | 'close' | 'touch';

/**
 * Starts a platform and plays its part in a video: a test says what becomes of it. Platforms tell that each in its own
 * way, and not all of them tell everything.
 */
export class VideoPlayer {
  paid = 0;
  failed = 0;
  /** All that the platform's page offers. */
  readonly host = new FakeHost({
    show: (options?: { success?: () => void }) => this.play(() => options?.success?.()),
    playAd: (hear: (result: object) => void) =>
      this.play(
        () => hear({ code: 10_000 }),
        (watched) => hear({ code: watched ? 10_001 : 10_002 }),
      ),
    GetAdById: () =>
      new Promise((resolve, reject) => {
        this.play(undefined, (watched) => resolve(watched ? 'Success' : 'Fail')).catch(reject);
      }),
    advertising: {
      showReward: (done: () => void, fail: () => void) =>
        this.play(undefined, (watched) => (watched ? done : fail)()),
    },
  });
  readonly layer: ReturnType<typeof startLayer>;
  private time = 0;
  private reply: 'plays' | 'refuses' | 'throws' = 'plays';
  private isAsked = false;
  private tellOpening = () => {};
  private tellEnd = (watched: boolean) => {
    for (const event of watched ? ['Rewarded', 'Reward'] : []) this.advert?.fire(event);
    this.advert?.fire('Close', { isEnded: watched, isCompleted: watched });
  };

  constructor(channel: Ad.ChannelClass) {
    const callWithBack = (answer: (text: string) => void) =>
      this.play(undefined, (watched) => answer(JSON.stringify({ value: watched && 'onVideoCompletion' })));
    NativeBridge.classBridge = { os: 'Conch-ios', find: () => ({ call() {}, callWithBack }) };
    this.layer = startLayer({ channel, globals: onEveryPage(this.host.object) });
    const exec = (succeed: (reply: object) => void) =>
      this.play(undefined, (watched) => succeed({ value: watched && 'onVideoAdReward' }));
    Object.assign(globalThis, { JSBridge: { exec } });
    Ad.Var.is_sz_sdk = true;
  }

  /** Of platforms that make one. */
  private get advert(): FakeHost | undefined {
    return this.host.made.filter(({ maker }) => /^createReward/.test(maker)).at(-1);
  }

  private play(open = () => {}, end = this.tellEnd): Promise<void> {
    this.isAsked = true;
    if (this.reply === 'throws') throw new Error('platform');
    if (this.reply === 'refuses') return Promise.reject(new Error('no video'));
    this.tellEnd = end;
    return new Promise((resolve) => {
      this.tellOpening = () => {
        open();
        resolve();
      };
    });
  }

  async pass(ms: number): Promise<void> {
    this.time += ms;
    passTo(this.time);
    await settle();
  }

  refuse(): void {
    this.reply = 'refuses';
  }

  throw(): void {
    this.reply = 'throws';
  }

  recover(): void {
    this.reply = 'plays';
  }

  /** The player taps a button, long enough after the last tap. An advert that was made before has loaded. */
  async request(): Promise<void> {
    await this.pass(2000);
    this.advert?.fire('Load');
    this.isAsked = false;
    Ad.showVideoAd(
      () => {
        this.paid += 1;
      },
      () => {
        this.failed += 1;
      },
    );
    await settle();
  }

  /** Some load the advert only for the request, and show it then. */
  async load(): Promise<void> {
    if (!this.isAsked) this.advert?.fire('Load');
    await settle();
  }

  async open(): Promise<void> {
    await this.load();
    this.tellOpening();
    await settle();
  }

  async watch(): Promise<void> {
    this.tellEnd(true);
    await settle();
  }

  async close(): Promise<void> {
    this.tellEnd(false);
    await settle();
  }

  error(): void {
    this.advert?.fire('Error', { errCode: 1 });
  }

  /** Half a minute later the player touches the game: no video lies over it. */
  async touch(): Promise<void> {
    await this.pass(30_000);
    stage.fire('down');
  }
}
