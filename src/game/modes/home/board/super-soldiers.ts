import { MyS3D } from '../../../shared/my-s3d';
import type { HomeMode } from '../home-mode';
import { hasFreeDock } from './free-dock';

/** Models of those who have found no dock yet. They fight in one level only, so no save holds them. */
const owed: number[] = [];

/** A soldier of the new-card offer. Whoever has paid for him after his level, or with a full board, gets him on the next one. */
export function takeSuperSoldier(rid: number): void {
  const home = MyS3D.g;
  if (home?.screen && !home.finish_sc?.isBattle && hasFreeDock()) home.onBtnAdd(rid, null, 'videomax');
  else owed.push(rid);
}

/** On a board that has just been filled. */
export function placeSuperSoldiers(home: HomeMode): void {
  while (owed.length > 0 && hasFreeDock()) home.onBtnAdd(owed.shift(), null, 'videomax');
}
