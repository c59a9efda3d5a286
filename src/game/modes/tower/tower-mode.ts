import type { Node3D } from '../../../scene3d';
import type { Controller, UIComponent, UIObject } from '../../../ui';
import type { ModeScene } from '../mode-scene';
import type { TowerRoleScript } from './roles/tower-role-script';
import type { TowerTowerScript } from './towers/tower-tower-script';

/** The part of the Tower scene that the shop and the mode's own scripts use. */
export interface TowerMode extends ModeScene {
  /** The hero's node and his script; null while the next level is built. */
  role: Node3D | null;
  role_sc: TowerRoleScript | null;
  /** Towers from left to right; the first one is the player's. */
  readonly tower_list: TowerTowerScript[];
  /** The player's tower to which the next room is added. */
  new_add_tower: TowerTowerScript | null;
  /** Resource ids of the enemies' models in the first level. */
  readonly one_enemy_list: readonly number[];
  /** The mode's screen; null while another screen has replaced it. */
  readonly screen: TowerScreen | null;
  /** True if the camera shows the tower, so that the hero can be dropped there. */
  isInView(tower: TowerTowerScript): boolean;
  showVrturCamera(index: number, seconds?: number): void;
  /**
   * Tints the enemies' rooms during a drag. `target` is the node id of the room under the finger, or -1 if there is no
   * room; 0 removes the tint.
   */
  refreshRoomColor(target?: number): void;
  /** Blocks drags for `ms` milliseconds. If several calls overlap, the latest end counts. */
  holdDrags(ms: number): void;
}

export interface TowerScreen extends UIComponent {
  tag: Controller;
  banner_diamond: UIObject;
  /** Panel that receives the touches with which the player drags the hero. */
  touch_panel: UIObject;
  hint1: UIObject;
  refreshDiamond(): void;
  /** Shows the start button and the others that the player can use before the level starts. */
  showReady(): void;
  /** Starts the level. */
  onBtnTower(): void;
  /** `openWinUI` and `openFailUI` end the level; only the first call counts. */
  openWinUI(): void;
  openFailUI(): void;
}
