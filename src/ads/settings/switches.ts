import * as W from '../../framework';
import { AdCache } from '../cache/ad-cache';
import { call } from '../channel/host-calls';
import { pageGlobal } from '../channel/hosts';
import { flags, switches } from './layer-state';
import { SAVE_KEYS } from './save-keys';
import { SwitchTable } from './switch-table';

/** Values that replace the remote switches after a launch from an advert on VIVO or OPPO. */
const ADVERT_LAUNCH_SWITCHES: Partial<typeof SwitchTable> = {
  show_game_video: 1,
  quick_click_ui_enable: 1,
  quick_click_ui_type: 1,
  show_video_tip: 1,
  show_video_tip_rate: 0,
  shop_video: 1,
  is_up_video: 1,
  normal_screen: 1,
  normal_screen_other: 1,
  show_start_quick: 1,
};

/** True in game `first` and every `space` games after it; never if `space` is 0. */
function isDue(game: number, first: number, space: number): boolean {
  return game >= first && (game - first) % space === 0;
}

const gameNumber = () => flags().game_num;
const gamesFinished = () => flags().game_num - 1;

/** Remote switches, with the rules for when the game shows an extra screen or video. */
export class Switches extends SwitchTable {
  /** Whether a chest screen is due before the result. */
  static showOpenBox(): boolean {
    return isDue(gamesFinished(), switches().open_box_grade, switches().open_box_grade_level);
  }

  static showResultUnlock(): boolean {
    return isDue(gamesFinished(), switches().result_unlock_grade, switches().result_unlock_grade_level);
  }

  static showGameTry(): boolean {
    return isDue(gamesFinished(), switches().game_try_grade, switches().game_try_grade_level);
  }

  /** Whether the player is offered a skin to try before the game. */
  static showStartTry(): boolean {
    return isDue(gameNumber(), switches().start_try_grade, switches().start_try_grade_level);
  }

  static showTurnUI(): boolean {
    return isDue(gameNumber(), switches().is_turn_unlock_grade, switches().is_turn_grade_level);
  }

  /** Whether a video is due before the game. */
  static showGameVideo(): boolean {
    const { show_game_video, show_game_video_fist: first, show_game_video_num: space } = switches();
    return show_game_video !== 0 && (gameNumber() === first || isDue(gameNumber(), first, space));
  }

  static showQuickClick(): boolean {
    const { quick_click_ui_enable, quick_click_ui_first: first, quick_click_ui_space: space } = switches();
    return quick_click_ui_enable !== 0 && (gamesFinished() === first || isDue(gamesFinished(), first, space));
  }

  /** Whether to ask the player before a video. Random at each call, so call it once per video. */
  static showVideoTip(): boolean {
    return switches().show_video_tip === 0 || switches().show_video_tip_rate >= W.Ran.int(100, 0);
  }

  static showVideoPro(index: number): boolean {
    return switches().show_video_pro === 0 || !flags().is_show_pro[index];
  }

  /** True in every second game for players who once came from an advert; in all games while `ks_ad_active` is 1. */
  static showKsAdSwitch(): boolean {
    const active = AdCache.get(SAVE_KEYS.ks_ad_active);
    return active === 1 || (active === 2 && gamesFinished() % 2 === 0);
  }

  static getIosPlatformForJd(): boolean {
    const info = call<{ platform?: string }>(pageGlobal('jd'), 'getSystemInfoSync');
    return info?.platform?.includes('ios') ?? false;
  }

  /** After a launch from an advert, applies `ADVERT_LAUNCH_SWITCHES`. Call this after every change of switches. */
  static refreshSwitch(): void {
    if (flags().is_vivo_ad || flags().is_oppo_ad) Object.assign(switches(), ADVERT_LAUNCH_SWITCHES);
  }
}
