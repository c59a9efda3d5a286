import { isRunning } from '../play/player';
import { openSavedGame } from '../play/saved-game';
import { TowerPlayer } from '../play/tower-player';
import { WarPlayer } from '../play/war-player';
import { openForMeasuring, warmUp } from './measured-page';
import { WatchedFrames } from './watched-frames';

/** Levels with the most rooms in the War and Tower modes. */
const WAR_LEVEL = 31;
const TOWER_LEVEL = 30;
const MOVES = 8;
/** Frames from the start of a move to the end of its fight. */
const MOVE_FRAMES = 90;

/** Measures moves and fights from room to room, in the War mode and in the Tower mode. */
export async function measureBusyRooms(): Promise<void> {
  const game = await openForMeasuring();
  try {
    const { page } = game;
    const war = (await openSavedGame(game, { war_grade: WAR_LEVEL })).as(WarPlayer);
    await war.press('btn_game1');
    await war.until(isRunning);
    await warmUp(page);
    const walks = new WatchedFrames(`war ${WAR_LEVEL}`);
    for (let i = 0; i < MOVES; i++) {
      const way = await war.nextWay();
      if (!way) break;
      await war.swipe(way);
      await walks.watch(page, MOVE_FRAMES);
    }
    walks.report();

    const tower = (await openSavedGame(game, { tower_grade: TOWER_LEVEL })).as(TowerPlayer);
    await tower.press('btn_tower');
    await warmUp(page);
    const drops = new WatchedFrames(`tower ${TOWER_LEVEL}`);
    for (let i = 0; i < MOVES; i++) {
      await tower.until((sight) => isRunning(sight) && sight.free);
      const next = await tower.findDrop();
      if (!next) break;
      await tower.drop(next);
      await drops.watch(page, MOVE_FRAMES);
    }
    drops.report();
    if (game.errors.length > 0) throw new Error(game.errors.join('\n'));
  } finally {
    await game.close();
  }
}
