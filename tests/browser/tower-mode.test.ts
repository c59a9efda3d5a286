import { afterEach, expect, test } from 'vitest';
import type { Pooled } from '../../src/framework';
import { Phase } from '../../src/game/modes/phase';
import type { UIComponent } from '../../src/ui';
import type { GamePage } from '../../tools/play/game-page';
import { isReady } from '../../tools/play/player';
import { TowerPlayer, type TowerSight } from '../../tools/play/tower-player';
import { closeGame, openReadyGame } from './ready-game';

let game: GamePage;
let player: TowerPlayer;
afterEach(() => closeGame(game));

/** Opens the Tower mode with its button on the Home screen. The level starts by itself. */
async function open(size?: { width: number; height: number }): Promise<void> {
  const ready = await openReadyGame(size);
  game = ready.game;
  await ready.player.press('btn_tower');
  player = ready.player.as(TowerPlayer);
  await player.until(isFree);
}

const isFree = ({ free, phase, screens }: TowerSight) =>
  free && phase === Phase.Running && screens.length === 1;

const win = async () => {
  await player.until(isFree);
  for (let next = await player.findDrop(); next; next = await player.findDrop()) {
    await player.drop(next);
    await player.until(({ free, left }) => free || left === 0);
  }
  await player.until(({ screens }) => screens.includes('ui://ResultWin/Main'));
  await player.press('btn_get');
  return player.until(isReady);
};

test.each([
  [360, 640],
  [360, 800],
])('on %i × %i a lost level can be repeated, a won one pays and unlocks the next', async (width, height) => {
  await open({ width, height });
  expect(await player.look()).toMatchObject({ level: 1, diamonds: 0, hero: 10, left: 2 });
  // This opponent's 12 beats the hero's 10.
  await player.drop([1, 0]);
  await player.until(({ screens }) => screens.includes('ui://ResultFail/Main'));
  await player.press('btn_get');
  expect(await player.until(isReady)).toMatchObject({ level: 1, diamonds: 15, hero: 10, left: 2 });
  await player.press('btn_tower');
  expect(await win()).toMatchObject({ level: 2, diamonds: 165, hero: 6, left: 5 });
  // The next level has three towers. The hero can't be dragged at first, while the camera shows the last ones.
  await player.press('btn_tower');
  expect((await player.look()).free).toBe(false);
  expect(await win()).toMatchObject({ level: 3, diamonds: 425 });
});

test('a finger that follows the hand of the first lesson drags the hero to an enemy he can beat', async () => {
  await open();
  const way = await game.page.evaluate(() => {
    const hint = Game.MyS3D.tower!.screen!.hint1 as UIComponent;
    const hand = hint.children.find(({ name }) => name === 'hand')!;
    const { left, clientScale } = Display.stage.fit;
    const places: { x: number; y: number }[] = [];
    for (let i = 0; i < 120; i++) {
      playFrames(1);
      // Fingertip of the hand that the lesson shows.
      const { x, y } = hand.toStage(20, 8, { x: 0, y: 0 });
      places.push({ x: left + x * clientScale, y: y * clientScale });
    }
    return places.sort((a, b) => a.x - b.x);
  });
  const [start, end] = [way[0], way[way.length - 1]];
  await player.touch('touchStart', start.x, start.y);
  await player.touch('touchMove', end.x, end.y);
  await player.wait(50);
  await player.touch('touchEnd');
  await player.wait(50);
  expect(await player.until(isFree)).toMatchObject({ hero: 13, left: 1 });
});

test('a skin earned by a video is worn until the level is built anew', async () => {
  await open();
  await game.page.evaluate(() => {
    Game.SwitchM0.start_try_grade = 0;
    Game.SwitchM0.start_try_grade_level = 1;
  });
  const again = async () => {
    await player.press('btn_return');
    await player.until(isReady);
  };
  const worn = () => game.page.evaluate(() => (Game.MyS3D.tower!.role_sc!.model as Pooled).mem_rid);
  const offered = ({ screens }: TowerSight) => screens.includes('ui://Try/Main');
  /** Presses a button until the offer closes, as it only reacts once the soldier's model is shown. */
  const choose = async (button: string) => {
    await player.press('btn_tower');
    await player.until(offered);
    for (let sight = await player.look(); offered(sight); sight = await player.look()) {
      await player.press(button);
      await player.wait(500);
    }
    await player.until(isFree);
  };
  await again();
  const own = await worn();
  await choose('btn_close');
  expect(await worn()).toBe(own);
  await again();
  await choose('btn_video');
  expect(await worn()).not.toBe(own);
  expect(await game.page.evaluate(() => Number(W.ICache.getPlayerSkinMl()))).toBe(own);
  await again();
  expect(await worn()).toBe(own);
});

test('a level that is left at any moment leaves nothing behind for the next one', async () => {
  await open();
  const again = async () => {
    // Stays on the same level, even after a win.
    await game.page.evaluate(() => Game.CacheData.setTowerGrade(1));
    await player.press('btn_return');
    await player.until(isReady);
    // Time for the reward of a win to be counted.
    await player.wait(1500);
    return player.weigh();
  };
  const fresh = await again();
  const leave = async (when: string, act: () => Promise<void>) => {
    await player.press('btn_tower');
    await player.until(isFree);
    await act();
    expect(await again(), when).toEqual(fresh);
  };
  const dropAndWait = (ms: number) => async () => {
    await player.drop([1, 1]);
    await player.wait(ms);
  };
  await leave('in a drag', async () => {
    const { hero, room } = await player.places([1, 1]);
    await player.touch('touchStart', hero.x, hero.y);
    await player.touch('touchMove', room.x, room.y);
    await player.wait(100);
    await player.touch('touchEnd');
  });
  await leave('before the meeting', dropAndWait(200));
  await leave('in the fight', dropAndWait(900));
  await leave('while towers restack, and before the win', async () => {
    await dropAndWait(2000)();
    await player.drop([1, 0]);
    await player.wait(100);
  });
  await leave('in the win', async () => {
    await dropAndWait(2000)();
    await player.drop([1, 0]);
    await player.wait(2500);
  });
});
