import * as W from '../../../framework';

const BOXES = 9;
const MOST = 100;

/** Random gold for a box after `opened` others. The last pays the maximum, the one before it in half of all cases. */
export function drawGold(isVideo: boolean, opened: number): number {
  const isLate = opened > 6 && W.Ran.int(BOXES - 1 - opened, 0) === 0;
  const luck = isVideo ? W.Ran.int(2, 0) : W.Ran.int(100, 0);
  const usual = isVideo ? W.Ran.int(100, 50) : W.Ran.int(50, 20);
  return isLate || luck < 2 ? MOST : usual;
}
