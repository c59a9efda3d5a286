import * as W from '../../../../framework';
import type { BoardEntry } from '../../../data/board-list';
import { CacheData } from '../../../data/cache-data';
import { MyDramaTemp } from '../../../data/my-drama-temp';
import { GameData } from '../../../shared/game-data';
import { redeemCredit } from '../board/credits';
import { hasFreeDock } from '../board/free-dock';
import { placeSuperSoldiers } from '../board/super-soldiers';
import { Synthetic } from '../board/synthetic';
import type { HomeMode } from '../home-mode';

/** A player with an empty board gets this soldier: a ranged one in the back row. */
export const GIFT: BoardEntry = { index: 14, rid: 2001 };

/** Saved soldiers without a free dock in this level. They are kept when the board is saved. */
const waiting: BoardEntry[] = [];

/** Loads the saved board, once after each start of the app. */
export function takeOverBoard(): void {
  if (W.Cache.get('cell_date') === '[]') CacheData.setCellDate([GIFT]);
  if (GameData.save_date_list.length === 0) GameData.save_date_list = CacheData.getCellDate();
}

/**
 * Puts soldiers on the board: first the saved ones whose own dock is free, then the other saved ones, then those owed
 * to the player.
 */
export function fillBoard(home: HomeMode): void {
  const board = GameData.save_date_list.filter(({ rid }) => MyDramaTemp.getRoleTemp(rid));
  const docks = home.spdock_scr?.dock_list ?? [];
  const others: BoardEntry[] = [];
  for (const entry of board) {
    const dock = docks[entry.index];
    if (dock?.isFree()) home.onBtnAdd(entry.rid, dock);
    else others.push(entry);
  }
  waiting.length = 0;
  for (const entry of others) {
    if (hasFreeDock()) home.onBtnAdd(entry.rid);
    else waiting.push(entry);
  }
  while (redeemCredit());
  placeSuperSoldiers(home);
}

/**
 * Keeps the last soldier of `save_date_list` for a later level. Called if the board is full, or if the level in which
 * he was bought is over.
 */
export function keepWaiting(): void {
  const entry = GameData.save_date_list[GameData.save_date_list.length - 1];
  if (entry) waiting.push(entry);
}

/** The list that is saved for a board: one soldier per dock, in the order of the docks, then those without a dock. */
function boardRecord(standing: readonly BoardEntry[], without: readonly BoardEntry[]): BoardEntry[] {
  const docks = new Map<number, BoardEntry>();
  for (const entry of standing) if (!docks.has(entry.index)) docks.set(entry.index, entry);
  return [...[...docks.values()].sort((a, b) => a.index - b.index), ...without];
}

export function saveBoard(): void {
  const standing = Synthetic.cells
    .filter(({ isbuy }) => isbuy !== 'videomax')
    .map(({ dock, role_temp }) => ({ index: dock.index, rid: role_temp.rid }));
  GameData.save_date_list = boardRecord(standing, [...waiting, ...Synthetic.missing]);
  CacheData.setCellDate(GameData.save_date_list);
  W.ICache.saveData();
}
