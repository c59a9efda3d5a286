import { CacheData } from '../../../data/cache-data';
import { keepSoldier } from '../../../data/paid-soldiers';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { hasFreeDock } from './free-dock';

/** Soldiers who found no dock in an earlier run, and whom they come back as. */
const CREDITS = [
  { key: 'unused_role', rid: 1001 },
  { key: 'up_unused_role', rid: 1002 },
] as const;

/** Brings one of the soldiers owed to the player onto the board; false when there is none, or no dock is free. */
export function redeemCredit(): boolean {
  const credit = CREDITS.find(({ key }) => CacheData.get(key) > 0);
  if (!credit || !hasFreeDock()) return false;
  CacheData.dec(credit.key);
  keepSoldier(GameData.save_date_list, credit.rid);
  MyS3D.g?.onBtnAdd(credit.rid);
  return true;
}
