import { FIRST_LEVEL } from '../registry';
import { LEVELS as TOWERS } from '../tower/levels/levels';
import { entranceOf } from '../war/grid';
import { LEVELS as ROOMS, type WarLevel } from '../war/levels';
import { numberedRows } from './table-rows';

/** Number with which the hero starts a War level: just enough to beat the opponent behind the first door. */
function heroNumber({ rooms }: WarLevel): number {
  const behindDoor = entranceOf(rooms.split(' / ')[0].split(' '));
  return behindDoor === 'C' ? 1 : Number(behindDoor) + 1;
}

/** Index of the backdrop of a Tower level. It changes every three levels. */
const backdrop = (level: number): number => 2 - (Math.floor(level / 3) % 3);

export const warLevels = () =>
  numberedRows(
    ['rid', 'rhp'],
    Object.values(ROOMS).map((level, i) => [FIRST_LEVEL.war + i, heroNumber(level)]),
  );

export const towerLevels = () =>
  numberedRows(
    ['rid', 'bg'],
    TOWERS.map((_, i) => [FIRST_LEVEL.tower + i, backdrop(i)]),
  );
