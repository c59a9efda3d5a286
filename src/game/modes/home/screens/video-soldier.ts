import * as W from '../../../../framework';
import { CacheData } from '../../../data/cache-data';
import { MyDramaTemp } from '../../../data/my-drama-temp';

const BEST = { 1: 'near_level', 2: 'far_level' } as const;

/** The model that a video brings: of either type, and the best that the player has had of it. */
export function videoSoldier(): number {
  const type = W.Ran.int(2, 1) as 1 | 2;
  const rows = MyDramaTemp.role_temp_list.filter(({ ty }) => ty === type);
  return (rows[CacheData.get(BEST[type]) - 1] ?? rows[rows.length - 1]).rid;
}
