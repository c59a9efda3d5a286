import { clock } from '../../src/engine';
import * as W from '../../src/framework';
import { MyDramaTemp } from '../../src/game/data/my-drama-temp';
import type { CardUI } from '../../src/game/modes/home/screens/cards/card-ui';
import type { UnlockUI } from '../../src/game/modes/home/screens/unlock-ui';
import type { TryUI } from '../../src/game/modes/tower/screens/try-ui';
import type { OpenChestUI } from '../../src/game/screens/chest/open-chest-ui';
import type { ShopItem } from '../../src/game/screens/shop/shop-item';
import type { ShopUI } from '../../src/game/screens/shop/shop-ui';
import type { AddGoldUI } from '../../src/game/screens/small/add-gold-ui';
import type { TurntableUI } from '../../src/game/screens/wheel/turntable-ui';
import type { UIComponent } from '../../src/ui';

/** A state in which a screen is shown. */
export interface View {
  /** Name of this state; needed if the screen has several. */
  page?: string;
  /** Brings the opened screen into this state. */
  dress?(screen: never): void;
}

/** One view for each given page of a screen's controller. */
const pagesOf = (controller: string, pages: Record<string, number>): View[] =>
  Object.entries(pages).map(([page, index]) => ({
    page,
    dress(screen: UIComponent) {
      screen.getController(controller)!.index = index;
    },
  }));

const modePages = pagesOf('tag', { ready: 1, running: 2 });

const result = [{ dress: (screen: { init(): void }) => screen.init() }];

const afterTurns = (turns: number) => (screen: TurntableUI) => {
  W.Cache.set('turn_num', turns);
  W.Cache.set('free_turn', 0);
  screen.refreshData();
  if (turns === 2) screen.startTable();
  W.Cache.set('turn_num', 0);
  W.Cache.set('free_turn', 1);
};

/** Opens the first boxes on the chest screen, with enough keys for them. */
const openBoxes = (count: number) => (screen: OpenChestUI) => {
  screen.key = count;
  for (let at = 0; at < count; at++) screen.onSelect(at);
};

/** Views by "package/component". Screens that aren't listed are shown as they open. */
export const VIEWS: Record<string, View[]> = {
  'Home/Main': pagesOf('tag', { ready: 1, running: 2, merge: 3, attack: 4 }),
  'WarHome/Main': modePages,
  'TowerHome/Main': modePages,
  'Try/Main': [{ dress: (screen: TryUI) => screen.initData(W.ItemBox.getItemByID(3)) }],
  'AddGold/Main': ['gold', 'diamonds'].map((page, type) => ({
    page,
    dress: (screen: AddGoldUI) => screen.initData(type),
  })),
  'Card/Main': [
    { page: 'near' },
    { page: 'far', dress: (screen: CardUI) => clock.once(400, screen, () => screen.btn_type2.fire('click')) },
  ],
  'OpenChest/Main': [
    { page: 'keys' },
    { page: 'no key', dress: openBoxes(3) },
    { page: 'all open', dress: openBoxes(9) },
    { page: 'player', dress: (screen: OpenChestUI) => screen.showRole() },
  ],
  'ResultWin/Main': result,
  'ResultFail/Main': result,
  'Turntable/Main': [
    { page: 'free' },
    { page: 'video', dress: afterTurns(1) },
    { page: 'best prize', dress: afterTurns(2) },
  ],
  'Shop/Main': [1, 8].map((skin) => ({
    page: `skin ${skin}`,
    dress(screen: ShopUI) {
      clock.once(400, screen, () => screen.ItemSelect(screen.list.children[skin - 1] as ShopItem));
    },
  })),
  'Unlock/Main': [{ dress: (screen: UnlockUI) => screen.initData(MyDramaTemp.role_temp_list[5]) }],
};
