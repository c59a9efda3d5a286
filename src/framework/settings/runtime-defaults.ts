import { LaunchSource } from './channel';

/**
 * Lowest layer of the runtime flags. The advert layer's class and the game's class extend it; a value is read from
 * the nearest class that has it and written on the class that the game registered.
 *
 * No settings to tune: callers from outside know them in this order, with these values. The game reads only `game_num`,
 * which counts the levels that were started.
 */
export class RuntimeDefaults {
  static scene_limit = 3;
  /** Where the app was launched from. */
  static source_type: number = LaunchSource.OTHER;
  static game_num = 1;
  static scene_num = 1;
  static first_launch = true;
  static is_gaming = false;
  static is_result = false;
  static is_shared = false;
  static is_recording = false;
  static hide_time = 0;
  static show_time = 0;
  static is_banner_open = false;
  static launch_query: object | null = null;
  static is_loaded = false;
  static launch_scene: object | null = null;
  static is_offline = false;
  static online_time = 0;
}
