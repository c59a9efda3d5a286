import { MyDramaTemp } from '../../src/game/data/my-drama-temp';
import type { UnlockUI } from '../../src/game/modes/home/screens/unlock-ui';
import type { AddGoldUI } from '../../src/game/screens/small/add-gold-ui';
import type { UIComponent } from '../../src/ui';

/** A screen as the player meets it. */
export interface View {
  /** What tells it from the other views of the screen. */
  page?: string;
  /** What the opener does with it. */
  dress?(screen: never): void;
}

/** One page after the other of a screen's own controller. */
const pagesOf = (controller: string, pages: Record<string, number>): View[] =>
  Object.entries(pages).map(([page, index]) => ({
    page,
    dress(screen: UIComponent) {
      screen.getController(controller)!.index = index;
    },
  }));

const result = [{ dress: (screen: { init(): void }) => screen.init() }];

/** By package and component; a screen that is not here shows as it opens. */
export const VIEWS: Record<string, View[]> = {
  'Home/Main': pagesOf('tag', { ready: 1, running: 2, merge: 3, attack: 4 }),
  'AddGold/Main': ['gold', 'diamonds'].map((page, type) => ({
    page,
    dress: (screen: AddGoldUI) => screen.initData(type),
  })),
  'ResultWin/Main': result,
  'ResultFail/Main': result,
  'Unlock/Main': [{ dress: (screen: UnlockUI) => screen.initData(MyDramaTemp.role_temp_list[5]) }],
};
