import * as FGUI from '../../../../fgui';
import { TowerHomeUI } from './tower-home-ui';
import { TryUI } from './try-ui';

/** Who runs the screens of the Tower mode. */
export function bindTowerScreens(): void {
  FGUI.bind([TowerHomeUI, TryUI].map((type) => [type.Path, type]));
}
