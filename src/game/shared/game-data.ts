import type { BoardEntry } from '../data/board-list';

/** How far a level has come and what holds it up. Each one begins with these values: they change on `GameData` only. */
class LevelFlags {
  /** Roles, crowd and bullets stand still; timers, tweens and obstacles go on. */
  static pasue = false;
  /** The player has touched the panel: contacts count from here. */
  static game_start = false;
  /** A result screen or an offer lies over the run. */
  static isOpenUI = false;
  /** For callers from outside. The game only clears it: a mode's screen and the finish know when a level is decided. */
  static game_over = false;

  /** Home: a video has upgraded the crowd. */
  static isup = false;
  /** Home: the crowd has reached the finish. */
  static isFinish = false;
  /** Home: the merge board takes drags. */
  static game_merge = false;
  /** Two cells of the board are becoming one. */
  static isMerge = false;
  /** Wall-clock milliseconds: start of the idle time on the board (0 for none) and last look at it. */
  static tip_merge_time1 = 0;
  static tip_merge_time2 = 0;
  /** The idle time is over; the arrows show; the arrows may go on moving. */
  static is_tip_merge = false;
  static is_tip_merge_ing = false;
  static is_arrow_loop_tween = false;

  /** War: numbers show over the figures. */
  static isShowHp = false;

  /** Tower: drags count. */
  static istouch = true;
  /** Tower: camera or building are moving. */
  static isanim = false;
}

/** The flags by which scenes, screens, roles and board agree: those of the level, and those that outlast it. */
export class GameData extends LevelFlags {
  /** No mode screen has been opened since the start of the app. */
  static isload = true;
  /** For callers from outside: the same, from the first screen on. */
  static isone = false;

  /** Home: the board as it will be saved. */
  static save_date_list: BoardEntry[] = [];

  /** The automatic merge that a video pays for, its milliseconds left, and its halt during another video. */
  static Auto_Merge = false;
  static Merge_time = 0;
  static is_Auto_Merge_Pause = false;

  /** Other than 0: no hint at cells that would merge. */
  static tip_merge = 0;
  /** Idle seconds before that hint. */
  static tip_merge_time_space = 6;

  /** As each level begins. The modes' screens call it, too: one may be opened by itself, from outside. */
  static resetLevelFlags(): void {
    Object.assign(GameData, LevelFlags);
  }

  /** Material of a character over the War figures. */
  static getMatByStr(ch: string): number | undefined {
    return digit(ch, 5400) ?? WAR_SIGNS[ch];
  }

  /** Material of a character in the Tower mode, which has two sets of digits and one of signs. */
  static getTowerMatByStr(ch: string, first = true): number | undefined {
    return digit(ch, first ? 5500 : 5510) ?? TOWER_SIGNS[ch];
  }
}

const WAR_SIGNS: Record<string, number | undefined> = { k: 5410, '-': 5411 };
const TOWER_SIGNS: Record<string, number | undefined> = { '+': 5520, '-': 5521, x: 5522, '/': 5523 };

const digit = (ch: string, zero: number): number | undefined =>
  /^[0-9]$/.test(ch) ? zero + Number(ch) : undefined;
