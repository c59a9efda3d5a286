import type { ModeName } from '../../src/game/modes/modes';
import { levelReward } from '../../src/game/modes/result/level-reward';
import { isReady, type Player, type Sight } from './player';

interface Purse {
  mode: ModeName;
  level: number;
  /** Diamonds in the Tower mode, gold in the others. */
  money: number;
}

/** Runs in the page: reads the current mode, its level and the player's money. */
function readPurse(): Purse {
  const { game, tower } = Game.MyS3D;
  if (tower) return { mode: 'tower', level: Game.CacheData.getTowerGrade(), money: W.ICache.getDiamond() };
  const money = W.ICache.getGold();
  if (game) return { mode: 'war', level: Game.CacheData.getWarGrade(), money };
  return { mode: 'home', level: W.ICache.getGrade(), money };
}

export const isResult = ({ screens }: Sight) => screens.some((name) => name.includes('Result'));

/**
 * Takes the reward on the result screen and waits for the next level. Returns whether the level was won, and the
 * player's money. Throws if the reward was wrong.
 */
export async function takeReward(player: Player): Promise<{ isWon: boolean; money: number }> {
  const isWon = (await player.look()).screens.includes('ui://ResultWin/Main');
  const { mode, level: next, money: before } = await player.page.evaluate(readPurse);
  const level = isWon ? next - 1 : next;
  await player.press('btn_get');
  await player.until(isReady);
  const { money } = await player.page.evaluate(readPurse);
  const paid = money - before;
  const reward = levelReward(mode, level, isWon);
  if (paid !== reward) throw new Error(`${mode} ${level} paid ${paid} instead of ${reward}`);
  return { isWon, money };
}
