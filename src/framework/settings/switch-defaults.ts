export interface SwitchRecord {
  name: string;
  value: string | number;
}

/**
 * Defaults of the remote switches: numbers that an operator changes while the game runs. The switch classes of the
 * advert layer and of the game extend this class.
 *
 * Don't tune or reorder these values: callers outside the game rely on them. The advert layer reads only
 * `delay_screen_time`, `get_rank_time_dele`, `isShowRank` and `install_shortcut`; its own switches are in
 * `ads/settings/switch-table.ts`.
 */
export class SwitchDefaults {
  static delay_screen_time = 10;
  static get_rank_time_dele = 300000;
  static share_type = 0;
  static share_first_num = 2;
  static share_space_num = 2;
  static share_least_time = 1500;
  static share_most_time = 2000;
  static share_enable = 1;
  static share_probability = 0;
  static share_video = 0;
  static isShowRank = 1;
  static banner_type = 0;
  static banner_offset = 0;
  static banner_refresh = 0;
  static box_type = 0;
  static box_delay = 0;
  static box_video = 0;
  static grid_type = 0;
  static grid_delay = 0;
  static ad_game_show_time = 5000;
  static ad_game_hide_time = 5000;
  static install_shortcut = 0;
  static shortcut_interval = 10000;
  static shortcut_pause = 600000;
  static button_delay = 700;
  static button_move = 0;
  static start_grade = 99;
  static result_grade = 99;
  static box_grade = 99;
  static turn_grade = 99;
  static log_enable = 1;
  static log_errors = 1;

  /** Whether a remote switch may have this name: it must not replace a method or built-in member of this class. */
  static isSwitchName(name: string): boolean {
    return name !== '' && !(name in Function) && typeof Reflect.get(this, name) !== 'function';
  }

  static parseSwitchList(list: readonly SwitchRecord[]): void {
    for (const record of list) this.parseSwitch(record, record.name);
  }

  static parseSwitch(record: SwitchRecord, name: string): void {
    if (this.isSwitchName(name)) Reflect.set(this, name, Number(record.value));
  }
}
