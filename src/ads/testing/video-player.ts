import { stage } from '../../display';
import { NativeBridge } from '../channel/native-bridge';
import * as Ad from '../index';
import { FakeHost, settle } from './fake-host';
import { onEveryPage } from './platform-names';
import { passTo, startLayer } from './test-layer';

/** Steps of a video that a test can play, one after another. */
export type Step = 'refuse' | 'throw' | 'request' | 'load' | 'open' | 'error' | 'watch' | 'close' | 'touch';

/**
 * Starts a channel on a fake platform that plays rewarded videos. The test chooses each step of a video; the fake
 * platform reports it as the channel expects, or not at all if the real platform doesn't.
 */
export class VideoPlayer {
  paid = 0;
  failed = 0;
  /** Fake API object to which the global variables of all platforms refer. */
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

  /** Advert of the last video, on platforms that create one. */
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

  /** Requests a video, late enough not to count as a double tap. First fires the load event of an existing advert. */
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

  /** Fires the load event that some channels wait for, unless the platform has already been asked to show the video. */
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

  /** Touches the game after 30 seconds: the advert layer then assumes that no video is open. */
  async touch(): Promise<void> {
    await this.pass(30_000);
    stage.fire('down');
  }
}
