import { LaunchSource } from './channel';

/**
 * Default flags and counters of a session. The settings classes of the advert layer and of the game extend this class;
 * all code should use the game's class.
 *
 * Don't tune or reorder these values: callers outside the game rely on them. The game itself reads only `game_num`, the
 * number of levels started.
 */
export class RuntimeDefaults {
  static scene_limit = 3;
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
