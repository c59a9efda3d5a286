import type { Node3D } from '../../../scene3d';
import type { UIComponent } from '../../../ui';
import type { ModeScene } from '../mode-scene';
import type { WarRoleScript } from './roles/war-role-script';

/** The part of the War scene that the hero, the enemies, the doors, the chests and the traps use. */
export interface WarMode extends ModeScene {
  /** The hero's node and his script; null while the next level is built. */
  role: Node3D | null;
  role_sc: WarRoleScript | null;
  /** The mode's screen; null while another screen has replaced it. */
  readonly screen: WarScreen | null;
}

/** The part of the War mode's screen that the hero and the chests use. */
export interface WarScreen extends UIComponent {
  refreshGold(): void;
  /** `openWinUI` and `openFailUI` end the level; only the first call counts. */
  openWinUI(): void;
  openFailUI(): void;
}
