import { afterEach, beforeEach, expect, test } from 'vitest';
import { START_VALUES } from '../../src/content/tables/start-values';
import { levelReward } from '../../src/game/modes/result/level-reward';
import type { Node3D } from '../../src/scene3d';
import type { GamePage } from '../../tools/play/game-page';
import { isReady, isRunning } from '../../tools/play/player';
import { WarPlayer } from '../../tools/play/war-player';
import { closeGame, openReadyGame } from './ready-game';

let game: GamePage;
let player: WarPlayer;
beforeEach(async () => {
  const ready = await openReadyGame();
  game = ready.game;
  await ready.player.press('btn_game1');
  player = ready.player.as(WarPlayer);
  await player.until(isRunning);
});
afterEach(() => closeGame(game));

test('the level starts at once when opened from Home; a lost one is reset, a won one unlocks the next', async () => {
  let { gold } = START_VALUES;
  expect(await player.look()).toMatchObject({ level: 1, gold, number: 4, opponents: 16 });
  // The number is right above the hero's head. Any higher, it would cover the first opponent.
  const height = () => Game.MyS3D.game!.role_sc!.tex_num.transform.localPositionY;
  expect(await game.page.evaluate(height)).toBeCloseTo(2.5, 1);
  await player.move();
  expect(await player.until(({ free }) => free)).toMatchObject({ number: 7, opponents: 15 });
  // This opponent's 12 beats the hero's 7.
  await player.swipe('up');
  await player.until(({ screens }) => screens.includes('ui://ResultFail/Main'));
  await player.press('btn_get');
  gold += levelReward('war', 1, false);
  expect(await player.until(isReady)).toMatchObject({ level: 1, gold, number: 4, opponents: 16 });

  await player.press('btn_game1');
  while (await player.move());
  const won = await player.until(({ screens }) => screens.includes('ui://ResultWin/Main'));
  expect(won.number).toBe(2214);
  await player.press('btn_get');
  gold += levelReward('war', 1, true);
  const next = { level: 2, gold, number: 7, opponents: 15 };
  expect(await player.until(isReady)).toMatchObject(next);

  await game.page.reload();
  player = await WarPlayer.start(game.page);
  await player.until(isReady);
  await player.press('btn_game1');
  expect(await player.until(isRunning)).toMatchObject(next);
});

test('the next level is shown from the ready page’s camera position at once, without old numbers', async () => {
  await player.move();
  await game.page.evaluate(() => {
    const play = playFrames;
    const views: string[] = [];
    const look = () => {
      const { scene3D, camera } = W.S3D.main!;
      const isSeen = (node: Node3D | null): boolean => !node || (node.active && isSeen(node.parent));
      const numbers = W.TR3.FindMul(scene3D, ['tex_num']).filter(isSeen).length;
      // Skips the frames before the new screen has opened: they still show the old level.
      if (Game.MyS3D.game?.screen && Game.WarHomeUI.instance!.tag.index < 2)
        views.push(`${numbers} numbers from ${camera.transform.position.y.toFixed(1)}`);
    };
    Object.assign(window, {
      views,
      playFrames: (count: number) => {
        for (let i = 0; i < count; i++) {
          play(1);
          look();
        }
      },
    });
  });
  await player.press('btn_return');
  await player.until(isReady, 16);
  const views = await game.page.evaluate(() => (window as unknown as { views: string[] }).views);
  expect(new Set(views)).toEqual(new Set(['0 numbers from 2.1']));
});

test('a remote switch makes the game start in this mode, which then waits for the player', async () => {
  await game.page.goto(`${game.address}?shell=1&switches={"MainSwitch":1}`);
  player = await WarPlayer.start(game.page);
  expect(await player.until(isReady)).toMatchObject({ level: 1, screens: ['ui://WarHome/Main'] });
  // When the player changes to another mode, that mode's level starts by itself.
  await player.press('btn_start');
  expect(await player.until(isRunning)).toMatchObject({ screens: ['ui://Home/Main'] });
});

test('a level that is left at any moment leaves nothing behind for the next one', async () => {
  // Makes the game choose the same soldiers every time, as some kinds have more nodes than others.
  await game.page.evaluate(() => {
    Math.random = () => 0.5;
  });
  let level = 1;
  const again = async () => {
    // Stays on the same level, even after a win.
    await game.page.evaluate((grade) => Game.CacheData.setWarGrade(grade), level);
    await player.press('btn_return');
    await player.until(isReady);
    // Time for the gold of a chest to be counted.
    await player.wait(1500);
    return player.weigh();
  };
  const leave = async (...moments: number[]) => {
    const fresh = await again();
    for (const ms of moments) {
      await player.press('btn_game1');
      await player.swipe('up');
      await player.wait(ms);
      expect(await again(), `${ms} ms after the first swipe`).toEqual(fresh);
    }
  };
  // Leaves level 1 while the hero walks, then before and after the hit. Then leaves level 11, a bonus level, while he
  // is at a chest and during the win.
  await leave(300, 1100, 1800);
  level = 11;
  await player.press('btn_game1');
  await leave(1500, 2700);
});
