import * as W from '../../../../framework';
import { CacheData } from '../../../data/cache-data';
import { MyDramaTemp } from '../../../data/my-drama-temp';
import { bestLevelKey, FAR, NEAR } from '../../../data/soldier-types';

/** Model of the soldier given for a video: melee or ranged at random, of the highest merge level reached so far. */
export function videoSoldier(): number {
  const type = W.Ran.int(FAR, NEAR);
  const rows = MyDramaTemp.role_temp_list.filter(({ ty }) => ty === type);
  return (rows[CacheData.get(bestLevelKey(type)) - 1] ?? rows[rows.length - 1]).rid;
}
