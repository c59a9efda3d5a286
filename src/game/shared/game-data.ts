import type { BoardEntry } from '../data/board-list';

/** Start values of the flags that are reset for each level. `GameData` inherits them and has the current values. */
class LevelFlags {
  /** True pauses all soldiers, heroes and bullets. Timers, tweens and obstacles go on. */
  static pasue = false;
  /** True once the player has touched the screen in this level. Before that, the Home mode ignores collisions. */
  static game_start = false;
  /** True while a result screen or an offer is open over the level. */
  static isOpenUI = false;
  /** Only for code outside the game. The game itself just sets it to false at the start of each level. */
  static game_over = false;

  /** True once a video has upgraded the crowd (Home mode). */
  static isup = false;
  /** True once the crowd has reached the finish (Home mode). */
  static isFinish = false;
  /** True while soldiers on the merge board can be dragged (Home mode). */
  static game_merge = false;
  /** True while two soldiers on the merge board are being merged (Home mode). */
  static isMerge = false;
  /** Merge hint, in epoch ms: start of the player's idle time on the board (0 if he isn't idle), and the last check. */
  static tip_merge_time1 = 0;
  static tip_merge_time2 = 0;
  /** Flags of the merge hint: the player has been idle long enough, the hint is showing, its arrows may keep moving. */
  static is_tip_merge = false;
  static is_tip_merge_ing = false;
  static is_arrow_loop_tween = false;

  /** True while figures show their numbers (War mode). */
  static isShowHp = false;

  /** True while the hero can be dragged (Tower mode). */
  static istouch = true;
  /** True while the camera, a tower or the landing hero is moving (Tower mode). The hero can't be dragged meanwhile. */
  static isanim = false;
}

/** Flags shared by the whole game. The inherited ones are reset for each level; those declared here are kept. */
export class GameData extends LevelFlags {
  /** True until the screen of a mode opens for the first time since the app's start. */
  static isload = true;
  /** True from the end of loading until the screen of a mode first opens. Only for code outside the game. */
  static isone = false;

  /** Soldiers on the merge board of the Home mode, as they will be saved. */
  static save_date_list: BoardEntry[] = [];

  /** Automatic merge, which the player gets for a video: whether on, milliseconds left, whether paused by a video. */
  static Auto_Merge = false;
  static Merge_time = 0;
  static is_Auto_Merge_Pause = false;

  /** 0 allows the merge hint; any other value turns it off. */
  static tip_merge = 0;
  /** Idle seconds before the merge hint shows. */
  static tip_merge_time_space = 6;

  /** Called at the end of a level. Mode screens call it, too: code outside the game can open them during a level. */
  static resetLevelFlags(): void {
    Object.assign(GameData, LevelFlags);
  }

  /** Material id of a digit or sign above a figure in the War mode. */
  static getMatByStr(ch: string): number | undefined {
    return digit(ch, 5400) ?? WAR_SIGNS[ch];
  }

  /** Material id of a digit or sign in the Tower mode. Digits are blue if `first` is set, else red. */
  static getTowerMatByStr(ch: string, first = true): number | undefined {
    return digit(ch, first ? 5500 : 5510) ?? TOWER_SIGNS[ch];
  }
}

const WAR_SIGNS: Record<string, number | undefined> = { k: 5410, '-': 5411 };
const TOWER_SIGNS: Record<string, number | undefined> = { '+': 5520, '-': 5521, x: 5522, '/': 5523 };

const digit = (ch: string, zero: number): number | undefined =>
  /^[0-9]$/.test(ch) ? zero + Number(ch) : undefined;
