import * as FGUI from '../../../../fgui';
import { TowerHomeUI } from './tower-home-ui';
import { TryUI } from './try-ui';

/** Links the classes of the Tower mode's screens to their layouts. */
export function bindTowerScreens(): void {
  FGUI.bind([TowerHomeUI, TryUI].map((type) => [type.Path, type]));
}
