import { afterEach, expect, test } from 'vitest';
import { Phase } from '../../src/game/modes/phase';
import { GamePage } from '../../tools/play/game-page';
import { HAT, HomePlayer } from '../../tools/play/home-player';
import { openSavedGame } from '../../tools/play/saved-game';
import { closeGame } from './ready-game';

let game: GamePage;
let player: HomePlayer;
afterEach(() => closeGame(game));

/**
 * Opens the merge board with these soldiers after a short run, which adds one more. The player has had every kind of
 * soldier before, so no screen opens to present a new one.
 */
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

test("dropping a soldier's hat on another's merges them, whatever a second finger does", async () => {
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

test('a soldier bought during automatic merges appears at once and merges with the others', async () => {
  await openBoard(
    Object.fromEntries(Array.from({ length: 8 }, (_, dock) => [dock, 1001 + 1000 * (dock % 2)])),
  );
  // A soldier is worth two of the merge level below.
  const worth = (board: Record<number, number>) =>
    Object.values(board).reduce((sum, rid) => sum + 2 ** ((rid % 1000) - 1), 0);
  const before = await player.look();
  const countOwed = () => game.page.evaluate(() => Number(Game.CacheData.get('unused_role')));
  const owed = await countOwed();
  await player.press('videoMergeBanner');
  // Waits until no soldier is left waiting for a dock: he would take each free dock sooner than the player could buy
  // another soldier.
  while (await countOwed()) await player.wait(50);
  const presses = 12;
  for (let i = 0; i < presses; i++) {
    const { gold } = await player.until(({ board }) => Object.keys(board).length < 14, 50);
    await player.press(i % 2 ? 'btn_add_yuan' : 'btn_add_jin');
    expect((await player.look()).gold, `after press ${i + 1}`).toBeLessThan(gold);
  }
  await player.wait(5000);
  // The models of some soldiers may still be loading.
  const all = worth(before.board) + owed + presses;
  const { board } = await player.until((sight) => worth(sight.board) === all);
  expect(Object.keys(board).length).toBeLessThan(10);
});

test('an attack ordered during automatic merges begins when they have ended', async () => {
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

test('an attack ordered while soldiers are still moving begins when all have arrived', async () => {
  await openBoard({ 5: 1003, 6: 1003, 14: 2001 });
  await player.drag(5, 6);
  await player.press('btn_start2');
  expect((await player.look()).phase).toBe(Phase.Merge);
  expect(await player.until(({ phase }) => phase === Phase.Attack)).toMatchObject({
    board: { 6: 1004, 14: 2001 },
  });
});
