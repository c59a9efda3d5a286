import * as W from '../../../../framework';
import { CacheData } from '../../../data/cache-data';
import { MyDramaTemp } from '../../../data/my-drama-temp';
import { bestLevelKey, FAR, NEAR } from '../../../data/soldier-types';

/** The model that a video brings: of either type, and the best that the player has had of it. */
export function videoSoldier(): number {
  const type = W.Ran.int(FAR, NEAR);
  const rows = MyDramaTemp.role_temp_list.filter(({ ty }) => ty === type);
  return (rows[CacheData.get(bestLevelKey(type)) - 1] ?? rows[rows.length - 1]).rid;
}
