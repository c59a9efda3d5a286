import { afterEach, beforeEach, expect, test } from 'vitest';
import type { GamePage } from '../../tools/play/game-page';
import type { HomePlayer } from '../../tools/play/home-player';
import { closeGame, openReadyGame } from './ready-game';

let game: GamePage;
let player: HomePlayer;
beforeEach(async () => {
  ({ game, player } = await openReadyGame());
  // Time for the level to drop into view.
  await player.wait(1500);
});
afterEach(() => closeGame(game));

const top = (path: string) => player.until(({ screens }) => screens.at(-1) === `ui://${path}/Main`);
/** Waits until a screen has opened fully and can be pressed. */
const settled = () => player.wait(700);

test('the free daily spin pays a prize of the wheel, and the odds can be shown', async () => {
  const fresh = await player.weigh();
  await player.press('btn_turn');
  await top('Turntable');
  await settled();
  await player.press('btn_pro');
  await top('Probability');
  await settled();
  await player.press('btn_close');
  await top('Turntable');
  await player.press('btn_free_start');
  await player.wait(9000);
  const { gold } = await player.look();
  expect([1300, 2300, 3300, 4300, 5300]).toContain(gold);
  await player.press('btn_close');
  await top('Home');
  await player.wait(1500);
  expect(await player.weigh()).toEqual(fresh);
});

test('the handbook lists melee and ranged soldiers', async () => {
  await player.press('btn_handbook');
  await top('Card');
  await settled();
  const names = await game.page.evaluate(() => UI.root.children.map((screen) => screen.constructor.name));
  expect(names).toEqual(['HomeUI', 'CardUI']);
  const cards = () =>
    game.page.evaluate(() => {
      const { list } = UI.root.children[1] as InstanceType<typeof Game.CardUI>;
      return (list.children as InstanceType<typeof Game.CardItem>[]).map(({ tab, ic_img }) => [
        tab.index,
        ic_img.url,
      ]);
    });
  const near = await cards();
  expect([near.length, near[0], near[13]]).toEqual([14, [1, 'ui://Icon/Player1'], [0, 'ui://Icon/Player14']]);
  await player.press('btn_type2');
  expect((await cards())[1]).toEqual([0, 'ui://Icon/PlayerRange_2']);
  await player.press('btn_close');
  await top('Home');
});

test('a skin can be bought in the shop, which leaves nothing behind when it closes', async () => {
  await game.page.evaluate(() => FGUI.load(Game.ShopUI.Path, null, () => {}));
  const fresh = await player.weigh();
  // The shop never opens by itself, only right after a press.
  await player.touch('touchStart', 5, 5);
  await player.touch('touchEnd');
  await game.page.evaluate(() => FGUI.open(Game.ShopUI.Path));
  await top('Shop');
  await settled();
  await player.press('btn_add_diamond');
  await player.wait(2000);
  await game.page.evaluate(() => {
    const shop = UI.root.children[1] as InstanceType<typeof Game.ShopUI>;
    shop.ItemSelect(shop.list.children[1] as InstanceType<typeof Game.ShopItem>);
  });
  await player.press('btn_diamond');
  expect(await game.page.evaluate(() => [W.ICache.getPlayerSkin(), W.ICache.getDiamond()])).toEqual([
    2, 4800,
  ]);
  await player.press('btn_close');
  await top('Home');
  await player.wait(1500);
  expect(await player.weigh()).toEqual(fresh);
});
