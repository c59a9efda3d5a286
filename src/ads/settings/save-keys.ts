/** Keys of the advert layer's values in the player's saved data. */
export const SAVE_KEYS = {
  turn_num: 'turn_num',
  free_turn: 'free_turn',
  physical: 'physical',
  physical_time: 'physical_time',
  is_na_award: 'is_na_award',
  is_old_user: 'is_old_user',
  active_time: 'active_time',
  click_ad_num: 'click_ad_num',
  clickId: 'clickId',
  callback: 'callback',
  is_user_info: 'is_user_info',
  game_quan: 'game_quan',
  is_subscribe: 'is_subscribe',
  /** Set to 1 by a launch from an advert, and to 2 once the advert layer has started. */
  ks_ad_active: 'ks_ad_active',
  user_openid: 'user_openid',
} as const;
