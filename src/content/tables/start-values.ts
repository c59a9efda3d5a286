/** Version of the start values. Increase it when you add a value: only then do existing saves get the new value. */
export const DATA_VERSION = 20260428;

/** Save of a new player. Lists are stored as JSON text. Values marked "unused" are saved, but nothing reads them. */
export const START_VALUES = {
  ticket: 0, // unused
  player_skin: 1, // item id of the skin in use
  player_jewel: 33, // id of a second item in use besides the skin; not used by this game
  player_gaogen: 65,
  gold: 300,
  total_gold_cost: 0, // unused
  diamond: 0,
  total_diamond_cost: 0,
  level: 1,
  grade: 1, // current level of the runner mode
  grade_pg: 0, // second level counter, not used by this game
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
  es: null, // not used by the game, free for code outside the game
  role_id: 1, // unused
  key_num: 0, // reset by the chest screen, but never read
  game_id: 0, // set by the Home screen, but never read
  task_list: '[0,0,0]', // unused
  gun_id: 1, // unused
  hint_id: 0, // reset by the Home screen, but never read
  isfail: 0, // always 0
  cell_date: '[]', // soldiers on the merge board
  buy_jin_gold: 200, // price of the next melee soldier
  buy_yuan_gold: 300, // price of the next ranged soldier
  near_level: 1, // highest merge level reached with melee soldiers
  far_level: 1,
  unused_role: 0, // number of soldiers who found no free dock on the merge board
  war_grade: 1,
  up_unused_role: 0, // number of upgraded soldiers who found no free dock on the merge board
  tower_grade: 1,
};

/** Keys that the game adds to the save later. They are missing in a new player's save. */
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

/** Keys that this game never reads. Code outside the game may use them. */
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
