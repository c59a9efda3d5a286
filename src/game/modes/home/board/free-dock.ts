import * as Ad from '../../../../ads';
import * as W from '../../../../framework';

export const hasFreeDock = (): boolean => W.Tag.F('free_dock') !== undefined;

/** Asked before anything is paid. Tells the player when the board is full. */
export function mayAddSoldier(): boolean {
  const free = hasFreeDock();
  if (!free) Ad.showToast('格子已满');
  return free;
}
