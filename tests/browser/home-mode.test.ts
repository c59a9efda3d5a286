import { afterEach, beforeEach, expect, test } from 'vitest';
import { readTrack } from '../../src/content/runner/tracks/track-row';
import { TRACKS } from '../../src/content/runner/tracks/tracks';
import { START_VALUES } from '../../src/content/tables/start-values';
import { crowdChange, readOperation } from '../../src/game/modes/operation';
import { Phase } from '../../src/game/modes/phase';
import { levelReward } from '../../src/game/modes/result/level-reward';
import type { GamePage } from '../../tools/play/game-page';
import { HomePlayer } from '../../tools/play/home-player';
import { isReady } from '../../tools/play/player';
import { openSavedGame } from '../../tools/play/saved-game';
import { closeGame, openReadyGame } from './ready-game';

let game: GamePage;
let player: HomePlayer;
beforeEach(async () => {
  ({ game, player } = await openReadyGame());
});
afterEach(() => closeGame(game));

const FIRST_BOARD = { 14: 2001 };

/**
 * Turns that lead a crowd through the better gate of each pair on the first track, and past the pickup. `sizes` are the
 * crowd's expected sizes before each turn.
 */
function bestRun(): { turns: [way: number, side: number][]; sizes: number[] } {
  const sizes = [1];
  const turns = readTrack(TRACKS[0]).map(({ z, what, x = 0, operations }): [number, number] => {
    const size = sizes.at(-1)!;
    if (what === 'pickup') {
      sizes.push(size);
      // Turns late, just before the pickup: by then all soldiers from the last gate have appeared.
      return [z - 7, x < 0 ? 2.5 : -2.5];
    }
    const [right, left] = operations.map((text) => size + crowdChange(readOperation(text), size));
    sizes.push(Math.max(left, right));
    return [z - 15, left > right ? 2.5 : -2.5];
  });
  turns.push([turns.at(-1)![0] + 30, 0]);
  // The first turn is made at the start, since the crowd only begins to run when the finger moves.
  turns[0][0] = 0;
  return { turns, sizes };
}

test('a new player wins the first level, gets the reward, and can start the second one', async () => {
  expect(await player.look()).toMatchObject({
    level: 1,
    gold: START_VALUES.gold,
    crowd: 1,
    board: FIRST_BOARD,
  });
  await player.press('btn_start');
  // The run passes the pickup without touching it.
  const { turns, sizes } = bestRun();
  expect(await player.run(turns)).toEqual(sizes);
  await player.wait(1500);
  const { phase, board } = await player.look();
  expect(phase).toBe(Phase.Merge);
  expect(Object.values(board).sort()).toEqual([...new Array(14).fill(1001), 2001]);

  await player.drag(0, 1);
  await player.until(({ screens }) => screens.includes('ui://Unlock/Main'));
  // A soldier who had found no dock takes the one that is free now.
  const merged = await player.until(({ board }) => board[0] !== undefined);
  expect(merged.board).toMatchObject({ 0: 1001, 1: 1002, 14: 2001 });
  // The screen can only be pressed once it has opened fully.
  await player.wait(1000);
  await player.press('btn_agree');

  // Attacks while some soldiers are still on their way to their docks.
  await player.press('btn_start2');
  const attack = await player.until(({ phase }) => phase === Phase.Attack);
  const saved = Object.entries(merged.board).map(([index, rid]) => ({ index: Number(index), rid }));
  expect(JSON.parse(attack.saved)).toEqual(saved);

  await player.until(({ screens }) => screens.includes('ui://ResultWin/Main'));
  await player.press('btn_get');
  const next = {
    level: 2,
    gold: START_VALUES.gold + levelReward('home', 1, true),
    crowd: 1,
    board: merged.board,
  };
  expect(await player.until(({ phase, crowd }) => phase === Phase.Ready && crowd === 1)).toMatchObject(next);

  await game.page.reload();
  player = await HomePlayer.start(game.page);
  expect(await player.until(isReady)).toMatchObject(next);
});

test('a lost level pays a consolation and can be played again from its start', async () => {
  const level = 4;
  player = (await openSavedGame(game, { grade: level })).as(HomePlayer);
  const { gold, board } = await player.look();
  const saw = readTrack(TRACKS[level - 1]).find(({ what }) => what === 'saw')!;
  const intoSaw = [
    [0, -saw.x!],
    [saw.z - 8, saw.x!],
  ] as const;
  await player.press('btn_start');
  expect(await player.run(intoSaw)).toEqual([1, 1]);
  await player.until(({ screens }) => screens.includes('ui://ResultFail/Main'));
  await player.press('btn_get');
  const again = await player.until(({ phase, crowd }) => phase === Phase.Ready && crowd === 1);
  expect(again).toMatchObject({ level, gold: gold + levelReward('home', level, false), way: 0, board });
  await player.press('btn_start');
  expect(await player.run(intoSaw)).toEqual([1, 1]);
});

test('a level that is left at any moment leaves nothing behind for the next one', async () => {
  // Waits until everything has ended that only runs at the start of the game.
  await player.wait(1500);
  const fresh = await player.weigh();
  const again = async () => {
    await player.press('btn_return');
    await player.until(({ phase }) => phase === Phase.Ready);
    await player.wait(500);
    expect(await player.weigh()).toEqual(fresh);
  };
  // Leaves the level while it is being built, during the run while the crowd grows, and during a merge.
  await player.press('btn_start');
  await player.press('btn_return');
  await player.until(({ phase }) => phase === Phase.Ready);
  await player.press('btn_start');
  await again();
  await player.press('btn_start');
  await player.run([[0, -2.5]], 15);
  await again();
  await player.press('btn_start');
  await player.run([
    [0, -2.5],
    [50, 2.5],
    [115, -2.5],
  ]);
  await player.wait(1500);
  await player.drag(0, 1);
  await again();
  expect((await player.look()).board).toEqual(FIRST_BOARD);
});
