import { afterEach, expect, test } from 'vitest';
import { Phase } from '../../src/game/modes/phase';
import { GamePage } from '../../tools/play/game-page';
import { HAT, HomePlayer } from '../../tools/play/home-player';
import { openSavedGame } from '../../tools/play/saved-game';
import { closeGame } from './ready-game';

let game: GamePage;
let player: HomePlayer;
afterEach(() => closeGame(game));

/** A player who knows all soldiers has brought one more to this board. */
async function openBoard(board: Record<number, number>): Promise<void> {
  const soldiers = Object.entries(board).map(([index, rid]) => ({ index: Number(index), rid }));
  const record = { cell_date: JSON.stringify(soldiers), near_level: 14, far_level: 14, gold: 20_000 };
  game = await GamePage.open();
  player = (await openSavedGame(game, record)).as(HomePlayer);
  await player.press('btn_start');
  await player.run([
    [0, -2.5],
    [40, -2.5],
    [50, 2.5],
  ]);
  await player.wait(1500);
}

test('a hat on a hat makes one of two, and a second finger has no say in it', async () => {
  await openBoard({ 5: 1003, 6: 1003, 10: 1002, 11: 1002, 14: 2001 });
  const [from, to] = await player.seen([10, 11], HAT);
  const [elsewhere] = await player.seen([14]);
  await player.fingers('touchStart', [{ ...from, id: 1 }]);
  await player.wait(50);
  const second = { ...elsewhere, id: 2 };
  await player.fingers('touchStart', [{ ...from, id: 1 }, second]);
  await player.wait(50);
  await player.fingers('touchMove', [
    { ...from, id: 1 },
    { ...second, y: second.y - 200 },
  ]);
  await player.fingers('touchMove', [{ ...to, id: 1 }, second]);
  await player.wait(50);
  await player.fingers('touchEnd', [second]);
  await player.wait(50);
  await player.fingers('touchEnd', [{ ...to, id: 1 }]);
  await player.wait(500);
  const { board } = await player.look();
  expect(board).toMatchObject({ 5: 1003, 6: 1003, 11: 1003, 14: 2001 });
});

test('a soldier who is bought while others merge comes at once, and merges with them', async () => {
  await openBoard(
    Object.fromEntries(Array.from({ length: 8 }, (_, dock) => [dock, 1001 + 1000 * (dock % 2)])),
  );
  // A soldier of each level is worth two of the one below.
  const worth = (board: Record<number, number>) =>
    Object.values(board).reduce((sum, rid) => sum + 2 ** ((rid % 1000) - 1), 0);
  const before = await player.look();
  const countOwed = () => game.page.evaluate(() => Number(Game.CacheData.get('unused_role')));
  const owed = await countOwed();
  await player.press('videoMergeBanner');
  // Those who have found no dock come as soon as there is one, sooner than a thumb could buy.
  while (await countOwed()) await player.wait(50);
  const presses = 12;
  for (let i = 0; i < presses; i++) {
    const { gold } = await player.until(({ board }) => Object.keys(board).length < 14, 50);
    await player.press(i % 2 ? 'btn_add_yuan' : 'btn_add_jin');
    expect((await player.look()).gold, `after press ${i + 1}`).toBeLessThan(gold);
  }
  await player.wait(5000);
  // The files of some are still on their way.
  const all = worth(before.board) + owed + presses;
  const { board } = await player.until((sight) => worth(sight.board) === all);
  expect(Object.keys(board).length).toBeLessThan(10);
});

test('an attack pressed while soldiers merge by themselves begins when they stand', async () => {
  await openBoard(Object.fromEntries(Array.from({ length: 12 }, (_, dock) => [dock, 1001])));
  await player.press('videoMergeBanner');
  await player.wait(900);
  const before = Object.keys((await player.look()).board).length;
  await player.press('btn_start2');
  expect((await player.look()).phase).toBe(Phase.Merge);
  await player.wait(700);
  const { phase, board } = await player.look();
  expect(phase).toBe(Phase.Attack);
  expect(Object.keys(board).length).toBeGreaterThanOrEqual(before - 1);
});

test('an attack pressed before everybody stands begins when they do', async () => {
  await openBoard({ 5: 1003, 6: 1003, 14: 2001 });
  await player.drag(5, 6);
  await player.press('btn_start2');
  expect((await player.look()).phase).toBe(Phase.Merge);
  expect(await player.until(({ phase }) => phase === Phase.Attack)).toMatchObject({
    board: { 6: 1004, 14: 2001 },
  });
});
