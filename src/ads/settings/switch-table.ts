import * as W from '../../framework';

/** Remote switches and what holds until the shell or a server sends other values. */
export class SwitchTable extends W.SwitchM0 {
  // Start video: master switch, first game that plays it, then every so many games.
  static show_game_video = 0;
  static show_game_video_fist = 2;
  static show_game_video_num = 5;

  // Interstitials; times in ms.
  static normal_screen = 0;
  static normal_screen_other = 0;
  static fist_screen_time = 30000;
  static interval_screen_time = 30000;
  static override delay_screen_time = 10;
  static OpeningInt = 0;
  static open_delay_interval_time = 1;
  static show_screen_custom = 0;

  // Banners.
  static enter_game_banner = 0;
  static other_banner = 0;
  static game_banner = 0;
  static HorizontalBanner = 0;
  static banner_interval_time = 30000;
  static vivobanner = 0;
  static showBoxBanner = 0;

  // Slot and icon adverts.
  static normalSingleCustomAd = 0;
  static gameSingleCustomAd = 0;
  static VerticalGridChance = 0;
  static EndCustom = 0;
  static EndLevelCustom = 5;
  static icon_normal = 0;
  static icon_game = 0;
  static show_grid = 0;

  // Quick-click chest.
  static quick_click_ui_enable = 0;
  static quick_click_ui_first = 3;
  static quick_click_ui_space = 3;
  static quick_click_ui_type = 0;
  static quick_video_value = 60;
  static quick_video_rate = 0;
  static show_start_quick = 0;

  // Video offers of the game's screens.
  static shop_video = 0;
  static is_up_video = 0;
  static checked_video = 0;
  static is_turn_video = 0;

  // Extra steps by game number: the first game, then every so many.
  static start_try_grade = 999;
  static start_try_grade_level = 2;
  static game_try_grade = 999;
  static game_try_grade_level = 2;
  static result_unlock_grade = 999;
  static result_unlock_grade_level = 2;
  static open_box_grade = 99;
  static open_box_grade_level = 5;
  static is_turn_unlock_grade = 99;
  static is_turn_grade_level = 5;

  // Video prompt; the rate in percent.
  static show_video_tip = 0;
  static show_video_tip_rate = 100;
  static show_video_pro = 0;

  // Idle video; the delay in ms.
  static auto_video_enable = 0;
  static auto_video_delay = 30000;

  // Desktop shortcut.
  static show_shortcut = 0;
  static show_shortcut_result = 0;

  // Native adverts.
  static close_to_native = 0;
  static show_ad_promptly = 0;

  // Stamina: cap, and seconds for a point.
  static physical_power_swtich = 0;
  static physical_power = 5;
  static physical_power_time = 600;

  // Operations server, sharing and attribution.
  static isShowShareNum = 0;
  static game_addiction_num = 6;
  static override isShowRank = 1;
  static override get_rank_time_dele = 300000;
  static advertisement = 0;

  // Gates of the shell's adverts; the shell's data writes each with its `_switch` and `_value`.
  static AD_0 = 0;
  static AD_1 = 0;
  static AD_2 = 0;
  static AD_3 = 0;
  static AD_4 = 0;
  static AD_5 = 0;
  static AD_6 = 0;
  static AD_7 = 0;
  static AD_8 = 0;
  static AD_9 = 0;
  static AD_10 = 0;
  static AD_0_switch = 0;
  static AD_1_switch = 0;
  static AD_2_switch = 0;
  static AD_3_switch = 0;
  static AD_4_switch = 0;
  static AD_5_switch = 0;
  static AD_6_switch = 0;
  static AD_7_switch = 0;
  static AD_8_switch = 0;
  static AD_9_switch = 0;
  static AD_10_switch = 0;
  static AD_0_value = 0;
  static AD_1_value = 0;
  static AD_2_value = 0;
  static AD_3_value = 0;
  static AD_4_value = 0;
  static AD_5_value = 0;
  static AD_6_value = 0;
  static AD_7_value = 0;
  static AD_8_value = 0;
  static AD_9_value = 0;
  static AD_10_value = 0;

  // Known to the operators; nothing in the game reads them.
  static result_close_delay = 1;
  static changeVideoIcon = 0;
  static override share_probability = 0;
  static isShowRankBtn = 1;
  static change_video_icon = 0;
  static video_grade = 0;
  static normal_screen_other_wx = 0;
  static shop_video_wx = 1;
  static oneGrid = 0;
  static show_interstitial_prob = 0;
  static show_feedad_prob = 0;
  static show_full_video_prob = 0;
  static show_exit_full_video_prob = 0;
  static show_exit_reward_video_prob = 0;
  static show_cutbg_interstitial_prob = 0;
  static show_banner_prob = 0;
  static show_box_suspend_ad = 0;
  static advertisement_game = 0;
  static advertisement_result = 0;
  static override ad_game_show_time = 5000;
  static override ad_game_hide_time = 5000;
  static normal_screen_native = 0;
  static show_custom = 0;
  static show_ad_time = 0;
  static show_home_video = 0;
  static physical_add_num = 5;
  static nativead_fake_show = 0;
  static nativead_fake_time = 30;
}
