import * as W from '../../framework';

/** Remote switches with the defaults that apply until the native app or a server sends other values. */
export class SwitchTable extends W.SwitchM0 {
  // Videos before games: on/off, number of the first game with a video, number of games from one video to the next.
  static show_game_video = 0;
  static show_game_video_fist = 2;
  static show_game_video_num = 5;

  // Interstitials (full-screen adverts); times in ms.
  static normal_screen = 0;
  static normal_screen_other = 0;
  static fist_screen_time = 30000;
  static interval_screen_time = 30000;
  static override delay_screen_time = 10;
  static OpeningInt = 0;
  static open_delay_interval_time = 1;
  static show_screen_custom = 0;

  // Where and which banners are shown. `banner_interval_time` is the pause in ms after the player closes one.
  static enter_game_banner = 0;
  static other_banner = 0;
  static game_banner = 0;
  static HorizontalBanner = 0;
  static banner_interval_time = 30000;
  static vivobanner = 0;
  static showBoxBanner = 0;

  // Icons and small adverts at the edges of the screen. `EndCustom` turns on the page of adverts for other games after
  // every `EndLevelCustom` games.
  static normalSingleCustomAd = 0;
  static gameSingleCustomAd = 0;
  static VerticalGridChance = 0;
  static EndCustom = 0;
  static EndLevelCustom = 5;
  static icon_normal = 0;
  static icon_game = 0;
  static show_grid = 0;

  // Chest that opens by fast tapping: on/off, games before the first chest, games from one chest to the next, type.
  // `quick_video_value` is the progress at which a video plays, `quick_video_rate` its chance, both in percent.
  static quick_click_ui_enable = 0;
  static quick_click_ui_first = 3;
  static quick_click_ui_space = 3;
  static quick_click_ui_type = 0;
  static quick_video_value = 60;
  static quick_video_rate = 0;
  static show_start_quick = 0;

  // Videos offered in the game, on/off: in the shop, for buying soldiers, opening chests and spinning the wheel.
  static shop_video = 0;
  static is_up_video = 0;
  static checked_video = 0;
  static is_turn_video = 0;

  // Optional screens between games. Each has two switches: the number of the first game with this screen, and the
  // number of games from one to the next.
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

  // Question before a video: always asked if `show_video_tip` is 0, else in `show_video_tip_rate` % of all cases.
  static show_video_tip = 0;
  static show_video_tip_rate = 100;
  static show_video_pro = 0;

  // Video that plays when the player hasn't touched the game for a while: on/off, and that time in ms.
  static auto_video_enable = 0;
  static auto_video_delay = 30000;

  // Prompts to add the game to the phone's desktop.
  static show_shortcut = 0;
  static show_shortcut_result = 0;

  // Number of closed screens per native advert; whether adverts are allowed in a session's first minute.
  static close_to_native = 0;
  static show_ad_promptly = 0;

  // Stamina: on/off, maximum, seconds until a point is refilled.
  static physical_power_swtich = 0;
  static physical_power = 5;
  static physical_power_time = 600;

  // `isShowShareNum`: whether all shares of the game count, or only every second one. `game_addiction_num`: number of
  // watched videos after which a player is reported as engaged. The others concern rankings; `advertisement` is unused.
  static isShowShareNum = 0;
  static game_addiction_num = 6;
  static override isShowRank = 1;
  static override get_rank_time_dele = 300000;
  static advertisement = 0;

  // How often the native app's adverts are shown: 0 never, 1 with a default chance, above 1 the chance in percent. The
  // app also sends an on/off state and the original value of each switch, which are only stored, in fields like
  // `AD_0_switch` and `AD_0_value`.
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

  // Sent by the server, but not used by the game.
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
