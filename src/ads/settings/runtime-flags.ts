import * as W from '../../framework';
import { flags } from './layer-state';
import { canvasSize, isTallScreen, toPlatformUnits } from './screen';
import { applyMutes } from './sound-mutes';

type PlayerSwitch = 'sound_switch' | 'shake_switch' | 'voice_switch';

/** Flags and counters of the session. Only the player's sound, vibration and voice switches are saved. */
export class RuntimeFlags extends W.Global {
  static bannerCloseTime = 0;
  static currentVideoId: string | null = null;
  static override source_type: number = W.LaunchSource.OTHER;
  static close_ad_time = 0;
  /** Start time of the session, in ms. */
  static go_game_time = 0;
  /** Number of the next game, starting at 1; raised when a game begins. */
  static override game_num = 1;
  /** True if a game was started since the home scene last opened. */
  static is_game_back = false;
  static close_to_native_num = 0;
  static share_award = true;
  static isResultNum = 0;
  static show_home_interstitialAd = true;
  static isForceVideo = true;
  static showVideo = false;
  static video_last_time = 0;
  static video_interval = 1200;
  static is_show_video_num = 0;
  static isNative = false;
  static isNativeAd = false;
  static nativeAdStyle = { left: 0, top: 0, width: 0, height: 0 };
  static user_info: object | null = null;
  static rank_info: Record<string, unknown> = {};
  static rank_info_time = 0;
  static openId: string | null = null;
  static is_navigate_award = false;
  static is_shortcut_award = false;
  static is_my_mini_award = false;
  static is_shortcut_award_wx = false;
  static is_desktop_into = false;
  static is_feed_award = false;
  static bannerShow = false;
  static is_new_user = false;
  static is_show_pro: unknown[] = [];
  static rank_datas: unknown[] = [];
  static get_rank_time = 0;
  static rank_user_data: object | null = null;
  static share_ucode: string | null = null;
  /** If 0, the player's sound, vibration and voice switches aren't saved. */
  static save_switch = 1;
  static sound_switch_def = 1;
  static shake_switch_def = 1;
  static voice_switch_def = 1;
  static is_vivo_ad = false;
  static is_oppo_ad = false;
  static ad_video_num = 0;
  static is_ks_ad = false;
  static pause_video = false;
  static pause_dialog = false;
  static interstitial_closed = false;

  static get sound_switch(): number {
    return readPlayerSwitch('sound_switch');
  }

  static set sound_switch(value: number) {
    writePlayerSwitch('sound_switch', value);
    applyMutes();
  }

  static get shake_switch(): number {
    return readPlayerSwitch('shake_switch');
  }

  static set shake_switch(value: number) {
    writePlayerSwitch('shake_switch', value);
  }

  static get voice_switch(): number {
    return readPlayerSwitch('voice_switch');
  }

  static set voice_switch(value: number) {
    writePlayerSwitch('voice_switch', value);
    applyMutes();
  }

  /** True while a video or a dialog pauses the game. Setting it only changes `pause_dialog`. */
  static get pause(): boolean {
    return flags().pause_video || flags().pause_dialog;
  }

  static set pause(value: boolean) {
    flags().pause_dialog = value;
  }

  static pxTodb(px: number): number {
    return toPlatformUnits(px, canvasSize(), globalThis.devicePixelRatio);
  }

  static isX(): boolean {
    return isTallScreen();
  }
}

function readPlayerSwitch(name: PlayerSwitch): number {
  const saved = flags().save_switch ? W.Cache.get(name) : undefined;
  return saved === 0 || saved === 1 ? saved : flags()[`${name}_def`];
}

function writePlayerSwitch(name: PlayerSwitch, value: number): void {
  if (flags().save_switch) {
    W.Cache.set(name, value);
    W.ICache.saveData();
  } else {
    flags()[`${name}_def`] = value;
  }
}
