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

/** Leads a crowd through the better gate of each pair of the first track, past the pickup; its size before each turn. */
function bestRun(): { turns: [way: number, side: number][]; sizes: number[] } {
  const sizes = [1];
  const turns = readTrack(TRACKS[0]).map(({ z, what, x = 0, operations }): [number, number] => {
    const size = sizes.at(-1)!;
    if (what === 'pickup') {
      sizes.push(size);
      // All whom the gate before it brings have come by then.
      return [z - 7, x < 0 ? 2.5 : -2.5];
    }
    const [right, left] = operations.map((text) => size + crowdChange(readOperation(text), size));
    sizes.push(Math.max(left, right));
    return [z - 15, left > right ? 2.5 : -2.5];
  });
  turns.push([turns.at(-1)![0] + 30, 0]);
  // A crowd waits for the first turn.
  turns[0][0] = 0;
  return { turns, sizes };
}

test('a new player wins the first level, is paid, and finds the second one ready', async () => {
  expect(await player.look()).toMatchObject({
    level: 1,
    gold: START_VALUES.gold,
    crowd: 1,
    board: FIRST_BOARD,
  });
  await player.press('btn_start');
  // The pickup is left alone.
  const { turns, sizes } = bestRun();
  expect(await player.run(turns)).toEqual(sizes);
  await player.wait(1500);
  const { phase, board } = await player.look();
  expect(phase).toBe(Phase.Merge);
  expect(Object.values(board).sort()).toEqual([...new Array(14).fill(1001), 2001]);

  await player.drag(0, 1);
  await player.until(({ screens }) => screens.includes('ui://Unlock/Main'));
  // The one who had found no dock comes to the free one.
  const merged = await player.until(({ board }) => board[0] !== undefined);
  expect(merged.board).toMatchObject({ 0: 1001, 1: 1002, 14: 2001 });
  // It takes a moment to come in.
  await player.wait(1000);
  await player.press('btn_agree');

  // Not everybody stands yet.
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

test('a lost level is there again as it was, with a consolation', async () => {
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

test('whenever a level is left, the next one begins clean', async () => {
  // What belongs to the start of the game is over then.
  await player.wait(1500);
  const fresh = await player.weigh();
  const again = async () => {
    await player.press('btn_return');
    await player.until(({ phase }) => phase === Phase.Ready);
    await player.wait(500);
    expect(await player.weigh()).toEqual(fresh);
  };
  // While it is being built, in the run as the crowd grows, and with two soldiers becoming one.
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
