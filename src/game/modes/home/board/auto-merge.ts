import { clock } from '../../../../engine';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { Synthetic } from './synthetic';

/** Milliseconds from the opening of a board until the crowd stands on it, also where frames are long. */
const CROWD_ARRIVES = 1500;

/** Paid for while no board was open. */
let owed = false;

/** The player has paid for the automatic merge. Whoever has attacked meanwhile, or left the mode, gets it on the next board. */
export function takeAutoMerge(): void {
  const home = MyS3D.g;
  owed = !home?.screen || !GameData.game_merge || Boolean(home.finish_sc?.isBattle);
  if (owed) return;
  home?.screen?.startAutoMerge();
  // Where it finds no pair it rests, and the crowd may still be on its way. Handed over itself, the method would replace
  // the timer of the next merge.
  clock.once(CROWD_ARRIVES, Synthetic, () => Synthetic.AutoMerge());
}

/** On a board that has just been opened. */
export function startOwedMerge(): void {
  if (owed) takeAutoMerge();
}
