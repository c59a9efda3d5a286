import { clock } from '../../../../engine';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { Synthetic } from './synthetic';

/** Milliseconds after which the crowd has surely arrived at the merge board, even at a low frame rate. */
const CROWD_ARRIVES = 1500;

/** True while a paid automatic merge waits for the next merge board. */
let owed = false;

/** Starts a paid automatic merge. If the battle has begun or no merge board is open, it starts with the next board. */
export function takeAutoMerge(): void {
  const home = MyS3D.g;
  owed = !home?.screen || !GameData.game_merge || Boolean(home.finish_sc?.isBattle);
  if (owed) return;
  home?.screen?.startAutoMerge();
  // Tries again once the crowd has arrived, in case no two soldiers could merge yet. The timer gets a new function, as
  // `Synthetic.AutoMerge` itself would replace the timer of the next merge.
  clock.once(CROWD_ARRIVES, Synthetic, () => Synthetic.AutoMerge());
}

/** Starts an automatic merge that was paid for before this board opened. */
export function startOwedMerge(): void {
  if (owed) takeAutoMerge();
}
