import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';

/** Paid for while no board was open. */
let owed = false;

/** The player has paid for the automatic merge. Whoever has attacked meanwhile, or left the mode, gets it on the next board. */
export function takeAutoMerge(): void {
  const home = MyS3D.g;
  owed = !home?.screen || !GameData.game_merge || Boolean(home.finish_sc?.isBattle);
  if (!owed) home?.screen?.startAutoMerge();
}

/** On a board that has just been opened. */
export function startOwedMerge(): void {
  if (owed) takeAutoMerge();
}
