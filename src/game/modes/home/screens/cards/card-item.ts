import { CacheData } from '../../../../data/cache-data';
import type { RoleTemp } from '../../../../data/design-rows';
import { bestLevelKey } from '../../../../data/soldier-types';
import { ScreenBinders } from '../../../../screens/screen-binders';

const HIDDEN = 0;
const OPEN = 1;

/** A soldier in the handbook, shown as a shadow until the player has reached his merge level. */
export class CardItem extends ScreenBinders.Card.CardItem {
  Refresh({ ty, level, icon, hp, atk }: RoleTemp): void {
    this.tab.index = level <= CacheData.get(bestLevelKey(ty)) ? OPEN : HIDDEN;
    this.ic_img.url = `ui://Icon/${icon}`;
    this.lb_hp.text = String(hp);
    this.lb_atk.text = String(atk);
  }
}
