import * as Ad from '../../../../ads';
import * as W from '../../../../framework';

/** Asked before anything is paid. Tells the player when the board is full. */
export function hasFreeDock(): boolean {
  const free = W.Tag.F('free_dock') !== undefined;
  if (!free) Ad.showToast('格子已满');
  return free;
}
