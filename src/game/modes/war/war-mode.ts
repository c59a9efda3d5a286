import type { Node3D } from '../../../scene3d';
import type { UIComponent } from '../../../ui';
import type { ModeScene } from '../mode-scene';
import type { WarRoleScript } from './roles/war-role-script';

/** What hero, rooms and their occupants ask of the War scene. */
export interface WarMode extends ModeScene {
  /** The hero's holder; none while a level is being changed. */
  role: Node3D | null;
  role_sc: WarRoleScript | null;
  /** The open screen; none while another one is in its place. */
  readonly screen: WarScreen | null;
}

/** What the same ones ask of the War screen. */
export interface WarScreen extends UIComponent {
  /** Shows the player's gold anew. */
  refreshGold(): void;
  /** Both end the level; only the first of them counts. */
  openWinUI(): void;
  openFailUI(): void;
}
