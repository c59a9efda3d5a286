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

/** Whoever has an empty board gets a far soldier at the back. */
export const GIFT: BoardEntry = { index: 14, rid: 2001 };

/** Saved soldiers who have found no dock in this level: they stay in the record. */
const waiting: BoardEntry[] = [];

/** Takes the player's board over from the cache, unless an earlier level of this run has left one. */
export function takeOverBoard(): void {
  if (W.Cache.get('cell_date') === '[]') CacheData.setCellDate([GIFT]);
  if (GameData.save_date_list.length === 0) GameData.save_date_list = CacheData.getCellDate();
}

/** Puts the saved soldiers on the board: first those with a dock of their own, then the others, then those owed. */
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

/** The soldier just added to the record has no dock, or his level is over. */
export function keepWaiting(): void {
  const entry = GameData.save_date_list[GameData.save_date_list.length - 1];
  if (entry) waiting.push(entry);
}

/** The record of a board: one soldier for each dock in the order of the docks, then those without. */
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
