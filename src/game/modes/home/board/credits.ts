import { CacheData } from '../../../data/cache-data';
import { keepSoldier } from '../../../data/paid-soldiers';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { hasFreeDock } from './free-dock';

/** Soldiers who wait for a free dock: save key of the count, and resource id of the model. */
const CREDITS = [
  { key: 'unused_role', rid: 1001 },
  { key: 'up_unused_role', rid: 1002 },
] as const;

/** Puts one of the soldiers owed to the player on the board. False if none is owed or no dock is free. */
export function redeemCredit(): boolean {
  const credit = CREDITS.find(({ key }) => CacheData.get(key) > 0);
  if (!credit || !hasFreeDock()) return false;
  CacheData.dec(credit.key);
  keepSoldier(GameData.save_date_list, credit.rid);
  MyS3D.g?.onBtnAdd(credit.rid);
  return true;
}
