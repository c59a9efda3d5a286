/** A new value wants a new number here: only then do players who have a record get it. */
export const DATA_VERSION = 20260428;

/** What a new player starts with. Lists are kept as JSON texts. "unused": part of the record, read by nobody. */
export const START_VALUES = {
  ticket: 0, // unused
  player_skin: 1, // item id of the skin in use
  player_jewel: 33, // item ids of two further things in use
  player_gaogen: 65,
  gold: 300,
  total_gold_cost: 0, // unused
  diamond: 0,
  total_diamond_cost: 0,
  level: 1,
  grade: 1, // number of the Home level
  grade_pg: 0, // a second counter of levels
  gold_cost: 0, // gold spent; achievements read it
  skin: 1,
  kill: 0,
  win: 0,
  check_in: 0,
  share: 0,
  video: 0,
  login_time: 0,
  apply_rank: 0, // unused
  top_rank: 0, // unused
  gm_items_pos: '[]', // unused
  es: null, // free for callers from outside
  role_id: 1, // unused
  key_num: 0, // set by the chest screen
  game_id: 0, // set by the Home screen
  task_list: '[0,0,0]', // unused
  gun_id: 1, // unused
  hint_id: 0, // set by the Home screen
  isfail: 0, // never written
  cell_date: '[]', // soldiers on the merge board
  buy_jin_gold: 200, // price of the next near soldier
  buy_yuan_gold: 300, // price of the next far soldier
  near_level: 1, // highest merge level reached
  far_level: 1,
  unused_role: 0, // soldiers who found no dock
  war_grade: 1,
  up_unused_role: 0, // the same, of an upgraded crowd
  tower_grade: 1,
};

/** Written while the game is played; a new player's record does not have them. */
type LaterKey =
  | 'agree'
  | 'free_turn'
  | 'owed_diamond'
  | 'owed_gold'
  | 'physical'
  | 'record_num'
  | 'show_checkin'
  | 'turn_num'
  | 'turn_num_all';

/** Nothing in this game reads these; callers from outside may. */
type OutsideKey =
  | 'day_change_num'
  | 'downTreasury'
  | 'exhibit_gold'
  | 'hammer_num'
  | 'off_time'
  | 'oneMuseumUI'
  | 'oneRayProp'
  | 'oneTreasuryUI'
  | 'oneUnlockBoothUI'
  | 'pet_id'
  | 'remaining_forge_time'
  | 'start_forge_time'
  | 'stone_list'
  | 'treasure_list'
  | 'unlock_booth_list';

export type SavedKey = keyof typeof START_VALUES | LaterKey | OutsideKey;
