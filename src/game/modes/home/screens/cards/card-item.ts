import { CacheData } from '../../../../data/cache-data';
import type { RoleTemp } from '../../../../data/design-rows';
import { ScreenBinders } from '../../../../screens/screen-binders';

const HIDDEN = 0;
const OPEN = 1;
const FAR = 2;

/** A soldier of the handbook; a shadow until the player has had his merge level. */
export class CardItem extends ScreenBinders.Card.CardItem {
  Refresh({ ty, level, icon, hp, atk }: RoleTemp): void {
    const reached = CacheData.get(ty === FAR ? 'far_level' : 'near_level');
    this.tab.index = level <= reached ? OPEN : HIDDEN;
    this.ic_img.url = `ui://Icon/${icon}`;
    this.lb_hp.text = String(hp);
    this.lb_atk.text = String(atk);
  }
}
