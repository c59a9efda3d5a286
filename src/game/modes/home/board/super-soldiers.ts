import { MyS3D } from '../../../shared/my-s3d';
import type { HomeMode } from '../home-mode';
import { hasFreeDock } from './free-dock';

/** Models of super soldiers who wait for a dock. They aren't saved, as each fights in a single level only. */
const owed: number[] = [];

/**
 * Puts a super soldier, given for a video, on the board; on the next level's board if this one is full or the battle
 * has begun.
 */
export function takeSuperSoldier(rid: number): void {
  const home = MyS3D.g;
  if (home?.screen && !home.finish_sc?.isBattle && hasFreeDock()) home.onBtnAdd(rid, null, 'videomax');
  else owed.push(rid);
}

/** Puts the waiting super soldiers on a new board, after the saved soldiers. */
export function placeSuperSoldiers(home: HomeMode): void {
  while (owed.length > 0 && hasFreeDock()) home.onBtnAdd(owed.shift(), null, 'videomax');
}
