import { clock } from '../../engine';
import * as W from '../../framework';
import { AdCache } from '../cache/ad-cache';
import { type AdAnswer, ChannelId } from '../settings/enums';
import { flags, layerState } from '../settings/layer-state';
import type { RuntimeFlags } from '../settings/runtime-flags';
import { SAVE_KEYS } from '../settings/save-keys';
import type { Switches } from '../settings/switches';
import { SystemInfo } from '../settings/system-info';
import { EmptyOperations } from './empty-operations';
import { ask, call } from './host-calls';
import { type Entry, grantEntryAwards, keepLaunch, type LaunchOptions } from './launch';

export type VideoAnswer = (answer: AdAnswer) => void;

export type ChannelClass = new () => ChannelBase;

interface DeviceInfo {
  platform?: string;
  appName?: string;
  screenWidth?: number;
  screenHeight?: number;
}

/**
 * Platforms on which the game gets no callback when it is shown or hidden, and players get no reward for how they
 * opened it.
 */
const QUIET: readonly ChannelId[] = [ChannelId.WX_VIDEO, ChannelId.WX_CC, ChannelId.JD];

const FEED_SCENES_AT_LAUNCH = [0, 1, 2, 3];
const FEED_SCENES_AT_RETURN = [1];
const LOADING_TIME = 3000;

/** Adapter for the platform that the game runs on. It has every operation, so callers needn't check the platform. */
export abstract class ChannelBase extends EmptyOperations {
  Global!: typeof RuntimeFlags;
  SwitchM0!: typeof Switches;
  /** API object of the platform, such as `wx`; null in the native app. */
  ch: object | null = null;
  db!: SystemInfo;
  /** Owner of the timer that hides the loading indicator; null if no timer is running. */
  loadingTimeoutId: object | null = null;
  /** Data of the loaded native advert, on platforms whose native adverts the game draws itself. */
  adContent: object | null = null;

  /** The platform that this channel is for. */
  abstract get h(): ChannelId;

  init(platform: object | null, ids?: object, started?: () => void): void {
    this.ch = platform;
    this.db = new SystemInfo();
    if (ids) this.set_abs(ids);
    if (started) started();
    else this.post_default();
  }

  /** Copies the advert unit ids into fields of this channel. */
  set_abs(ids: object): void {
    Object.assign(this, ids);
  }

  /** Plays a rewarded video. `answer` gets exactly one final result; the game stays paused until then. */
  abstract showVideoAd(answer: VideoAnswer, showToast?: boolean): void;

  login(answer?: (loggedIn: boolean, result?: unknown) => void): void {
    answer?.(true);
  }

  getSystem(): void {
    const info = call<DeviceInfo>(this.ch, 'getSystemInfoSync');
    if (!info) return;
    const { platform, appName, screenWidth, screenHeight } = info;
    Object.assign(this.db, { systemInfo: info, platform, appName, screenWidth, screenHeight });
  }

  getLaunchOptions(): void {
    const launch = call<LaunchOptions>(this.ch, 'getLaunchOptionsSync');
    if (!launch) return;
    if (this.h === ChannelId.HONOR) {
      this.db.launchOption = launch;
      return;
    }
    keepLaunch(this.db, launch);
    if (QUIET.includes(this.h)) return;
    if (launch.query?.ucode) flags().share_ucode = launch.query.ucode as string;
    grantEntryAwards(launch, FEED_SCENES_AT_LAUNCH);
    if (launch.from === 'dsp') AdCache.set(SAVE_KEYS.ks_ad_active, 1);
  }

  /** Calls `returned` each time the game returns to the foreground. */
  onShowAlways(returned?: (show: Entry) => void): void {
    call(this.ch, 'onShow', (show: Entry | null | undefined) => {
      layerState.last_touch = clock.wallClock();
      if (QUIET.includes(this.h)) return;
      returned?.(show ?? {});
      grantEntryAwards(show ?? {}, FEED_SCENES_AT_RETURN);
      layerState.onShowAlways?.(show);
    });
  }

  /** Calls `returned` once, the next time the game returns to the foreground. */
  onShow(returned?: (show: Entry) => void): void {
    let heard = false;
    const listener = (show?: Entry | null) => {
      call(this.ch, 'offShow', listener);
      // Some platforms can't remove a listener, so it may run again.
      if (heard) return;
      heard = true;
      layerState.last_touch = clock.wallClock();
      returned?.(show ?? {});
    };
    call(this.ch, 'onShow', listener);
  }

  onHide(left?: () => void): void {
    call(this.ch, 'onHide', () => this.leaveGame(left));
  }

  protected leaveGame(left?: () => void): void {
    W.ICache.setLastLeavlTime();
    W.ICache.saveData();
    layerState.last_touch = clock.wallClock();
    left?.();
    if (!QUIET.includes(this.h)) layerState.onHide?.();
  }

  showLoading(ms = LOADING_TIME, hidden?: () => void): void {
    const success = () => {
      const owner = {};
      this.loadingTimeoutId = owner;
      clock.once(ms, owner, () => {
        this.hideLoading();
        hidden?.();
      });
    };
    ask(this.ch, 'showLoading', { title: '加载中...', success });
  }

  hideLoading(): void {
    const success = () => {
      if (this.loadingTimeoutId) clock.clearAll(this.loadingTimeoutId);
      this.loadingTimeoutId = null;
    };
    ask(this.ch, 'hideLoading', { success });
  }

  showToast(title: string, icon = 'none', duration = 1000): void {
    ask(this.ch, 'showToast', { title, icon, duration });
  }

  /** Shows a dialog; `answer` gets true if the player confirmed it, false if he cancelled. */
  showModal(title: string, content: string, showCancel = true, answer?: (confirmed: boolean) => void): void {
    const success = ({ confirm, cancel }: { confirm?: boolean; cancel?: boolean }) => {
      if (confirm) answer?.(true);
      else if (cancel) answer?.(false);
    };
    ask(this.ch, 'showModal', { title, content, showCancel, success });
  }

  vibrateShort(type = 'light'): void {
    if (flags().shake_switch !== 0) ask(this.ch, 'vibrateShort', { type });
  }

  vibrateLong(): void {
    if (flags().shake_switch !== 0) ask(this.ch, 'vibrateLong', {});
  }
}
