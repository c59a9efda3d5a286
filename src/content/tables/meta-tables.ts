import { items } from './items';
import { DATA_VERSION, START_VALUES } from './start-values';
import { tasks } from './tasks';

/** Number of item and task records in a save, with spare ones for later additions. */
const ITEM_RECORDS = 351;
const TASK_RECORDS = 147;
const GROWTH = [0, 7, 15, 22, 30, 38, 46, 55, 63, 72, 81, 90, 99];

const records = <Row>(count: number, row: (id: number) => Row) =>
  Array.from({ length: count }, (_, id) => row(id));
const growth = () => GROWTH.map((out, level) => ({ in: level, out }));

/** Start values, definitions of items and tasks, and a new player's records. The boot data has them under `il5`. */
export const metaTables = () => ({
  version: DATA_VERSION,
  name: 'quarvel_pemberwick',
  sub: { spnl: {}, spsl: {} },
  total_type: { ...START_VALUES },
  item_lib: items(),
  user_item_box: records(ITEM_RECORDS, (id) => ({
    id,
    num: 0,
    unum: 0,
    cknum: 0,
    sst: 0,
    plock: 0,
    yn: 0,
    vn: 0,
    iv: 0,
  })),
  task_lib: tasks(),
  // Task 0 is a placeholder. It counts as finished, because it is the parent of the first task of every chain.
  user_task_box: records(TASK_RECORDS, (id) => ({ id, prc: 0, vt: 0, ft: id === 0 ? 1 : 0 })),
  user_equip_box: [{ id: 0, iid: 0, st: 0, lv: 0, bp: '[]', sp: '[]' }],
  grow_weapon: growth(),
  grow_armor: growth(),
  grow_cloak: growth(),
});
