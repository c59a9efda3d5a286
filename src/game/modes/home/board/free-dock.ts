import * as Ad from '../../../../ads';
import * as W from '../../../../framework';

export const hasFreeDock = (): boolean => W.Tag.F('free_dock') !== undefined;

/** True if the merge board has a free dock; shows a toast if not. Called before the player pays for a soldier. */
export function mayAddSoldier(): boolean {
  const free = hasFreeDock();
  if (!free) Ad.showToast('格子已满');
  return free;
}
