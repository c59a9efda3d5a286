import { numberedRows } from './table-rows';

const COLUMNS = ['ty', 'n', 'de', 'sid', 'pid', 'prty', 'prt', 'pt', 'eid', 'pq'] as const;

/**
 * All tasks. Columns: type, name, description, group, id of the parent task, counted value and its target, then the
 * reward: kind, item id and amount.
 */
const TASKS = [
  [1, '解锁x关', '解锁关卡', 0, 0, 'level', 3, 'item', 9, 1],
  [1, '解锁x关', '解锁关卡', 0, 0, 'level', 6, 'item', 14, 1],
  [1, '解锁x关', '解锁关卡', 0, 0, 'level', 9, 'item', 15, 1],
  [1, '邀请解锁', '', '-1', 0, 'invite', 1, 'item', 0, 1],
  [1, '邀请解锁', '', 4, 0, 'invite', 2, 'item', 10, 1],
  [4, '', '', 3, 0, 'check_in', 1, 'gold', 0, 400],
  [4, '', '', 3, 6, 'check_in', 2, 'item', 11, 1],
  [4, '', '', 3, 7, 'check_in', 3, 'gold', 0, 100],
  [4, '', '', 3, 8, 'check_in', 4, 'gold', 0, 600],
  [4, '', '', 3, 9, 'check_in', 5, 'gold', 0, 100],
  [4, '', '', 3, 10, 'check_in', 6, 'gold', 0, 600],
  [4, '', '', 3, 11, 'check_in', 7, 'item', 12, 1],
  [2, '登录游戏', '每日登录x次游戏', 1, 0, 'login', 1, 'gold', 0, 100],
  [2, '竞技', '获得x次前3名', 1, 0, 'match', 4, 'gold', 0, 800],
  [2, '分享游戏', '分享x次游戏', 1, 0, 'share', 1, 'gold', 0, 200],
  [2, '抱起', '抱起x次玩家', 1, 0, 'pick', 30, 'gold', 0, 600],
  [2, '淘汰', '淘汰x个玩家', 1, 0, 'kill', 10, 'gold', 0, 500],
  [5, '皮肤获取 I', '拥有x个皮肤', 2, 0, 'skin', 5, 'gold', 0, 200],
  [5, '皮肤获取 II', '拥有x个皮肤', 2, 18, 'skin', 10, 'gold', 0, 500],
  [5, '皮肤获取 III', '拥有x个皮肤', 2, 19, 'skin', 20, 'gold', 0, 800],
  [5, '皮肤获取 IV', '拥有x个皮肤', 2, 20, 'skin', 30, 'gold', 0, 1000],
  [5, '金币消耗 I', '消耗X金币', 2, 0, 'gold_cost', 2000, 'gold', 0, 200],
  [5, '金币消耗 II', '消耗X金币', 2, 22, 'gold_cost', 5000, 'gold', 0, 500],
  [5, '金币消耗 III', '消耗X金币', 2, 23, 'gold_cost', 10000, 'gold', 0, 800],
  [5, '金币消耗 IV', '消耗X金币', 2, 24, 'gold_cost', 20000, 'gold', 0, 1000],
  [5, '金币消耗 V', '消耗X金币', 2, 25, 'gold_cost', 40000, 'gold', 0, 1500],
  [5, '全场最佳 I', '获得x次第一名', 2, 0, 'win', 10, 'gold', 0, 200],
  [5, '全场最佳 II', '获得x次第一名', 2, 27, 'win', 20, 'gold', 0, 500],
  [5, '全场最佳 III', '获得x次第一名', 2, 28, 'win', 30, 'gold', 0, 800],
];

export const tasks = () =>
  numberedRows(
    ['or', ...COLUMNS],
    TASKS.map((cells) => [1, ...cells]),
  );
