import type { AdAnswer, ChannelId } from '../settings/enums';
import type { RuntimeFlags } from '../settings/runtime-flags';
import type { Switches } from '../settings/switches';
import { SystemInfo } from '../settings/system-info';

export type VideoAnswer = (answer: AdAnswer) => void;

export type ChannelClass = new () => ChannelBase;

/** The platform that the game runs on. Callers never ask which one it is, so each has every operation. */
export abstract class ChannelBase {
  Global!: typeof RuntimeFlags;
  SwitchM0!: typeof Switches;
  /** The platform's own object; the native shell has none. */
  ch: object | null = null;
  db!: SystemInfo;

  /** Which platform this is. */
  abstract get h(): ChannelId;

  init(platform: object | null, ids?: object, started?: () => void): void {
    this.ch = platform;
    this.db = new SystemInfo();
    if (ids) this.set_abs(ids);
    if (started) started();
    else this.post_default();
  }

  /** Start work of a channel that was given no other. */
  post_default(): void {}

  /** Advert unit ids become the channel's own fields. */
  set_abs(ids: object): void {
    Object.assign(this, ids);
  }

  abstract showVideoAd(answer: VideoAnswer, showToast?: boolean): void;
  abstract showToast(text: string, icon?: string, ms?: number): void;
  abstract vibrateShort(kind?: string): void;
  /** Asks the platform for the switches. */
  abstract requestCustomData(): void;

  showShareMenu(): void {}

  openPrivacy(): void {}

  stopGameRecorderManager(): void {}
}
