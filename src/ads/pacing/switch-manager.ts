import { clock } from '../../engine';
import { interstitialDue } from '../channel/interstitial-gate';
import { MainChannel } from '../channel/main-channel';
import { ChannelId } from '../settings/enums';
import { flags, switches } from '../settings/layer-state';
import { creatCustomIcon, type Done, showCustomIcon, showMistake } from './custom-adverts';
import { ALWAYS, isDrawn, RARELY, useEmpty } from './gates';
import { type SceneKind, showScreenAdvert } from './screen-adverts';

/** Time after the start of the session during which `showAd` allows no adverts, in ms. */
const QUIET_START = 60_000;

/** Decides how often adverts are shown: after scenes, at random, and with minimum intervals. */
export class SwitchManager {
  /** Time at which the last full-screen advert was allowed, in ms. */
  static interstitial_time = 0;
  /** On HUAWEI, whether the last native advert was passed to the game, which draws it. */
  static is_show = false;

  static showScreen(kind: SceneKind = 2, done?: Done, placement?: number): void {
    showScreenAdvert(SwitchManager, kind, done, placement);
  }

  static showMistake = showMistake;
  static creatCustomIcon = creatCustomIcon;
  static showCustomIcon = showCustomIcon;

  // Empty on purpose: their job would be to report unseen adverts as shown. Kept for code outside the advert layer.
  static creatCustom(): void {}
  static mistakeAd(): void {}
  static showNativeAdFake(): void {}

  /** Counts a screen that was closed. Returns 1 if a native advert is due now, else 0. */
  static closeToNative(): 0 | 1 {
    const every = switches().close_to_native;
    const closed = ++flags().close_to_native_num;
    return every > 0 && closed % every === 0 && MainChannel.mainCH.h === ChannelId.OPPO ? 1 : 0;
  }

  /** Whether a native advert may be shown now. If none is loaded, requests one from the platform and returns false. */
  static showNative(): boolean {
    if (!interstitialDue(SwitchManager.interstitial_time)) return false;
    if (!MainChannel.mainCH.adContent) {
      MainChannel.mainCH.createNativeAd();
      return false;
    }
    SwitchManager.interstitial_time = clock.wallClock();
    return true;
  }

  static showAd(): boolean {
    return clock.wallClock() - flags().go_game_time >= QUIET_START || switches().show_ad_promptly !== 0;
  }

  /** False if the player's last request for a video was only a moment ago, as with a double tap. */
  static showVideoAd(): boolean {
    const { video_last_time: last, video_interval } = flags();
    const now = clock.wallClock();
    if (last !== 0 && now - last < video_interval) return false;
    flags().video_last_time = now;
    return true;
  }

  static useEmpty = useEmpty;

  static randomAD0Show = () => isDrawn(switches().AD_0, RARELY);
  static randomAD1Show = () => isDrawn(switches().AD_1, RARELY);
  static randomAD2Show = () => false;
  static randomAD3Show(): void {}
  static randomAD4Show = () => isDrawn(switches().AD_4, RARELY);
  static randomAD5Show = () => isDrawn(switches().AD_5, RARELY);
  static randomAD6Show = () => isDrawn(switches().AD_6, RARELY);
  static randomAD7Show = () => isDrawn(switches().AD_7, RARELY);
  static randomAD8Show = () => isDrawn(switches().AD_8, ALWAYS);
  static randomAD9Show = () => isDrawn(switches().AD_9, ALWAYS);
  static randomAD10Show = () => isDrawn(switches().AD_10, ALWAYS);
}
