import type { Node3D } from '../../../scene3d';
import type { Controller, UIComponent, UIObject } from '../../../ui';
import type { ModeScene } from '../mode-scene';
import type { TowerRoleScript } from './roles/tower-role-script';
import type { TowerTowerScript } from './towers/tower-tower-script';

/** What the shop and the Tower's own behaviours ask of the Tower scene. */
export interface TowerMode extends ModeScene {
  /** The hero and who holds him; none while a level is being changed. */
  role: Node3D | null;
  role_sc: TowerRoleScript | null;
  /** From left to right; the first one is the player's. */
  readonly tower_list: TowerTowerScript[];
  /** The player's tower that gets the next room. */
  new_add_tower: TowerTowerScript | null;
  /** Models of the first level's enemies. */
  readonly one_enemy_list: readonly number[];
  /** The open screen; none while another one is in its place. */
  readonly screen: TowerScreen | null;
  /** Can the room's tower be seen, so that a finger may reach it? */
  isInView(tower: TowerTowerScript): boolean;
  showVrturCamera(index: number, seconds?: number): void;
  /** Tints the enemies' rooms by the node id of the one under the finger: -1 for none, 0 for no tint. */
  refreshRoomColor(target?: number): void;
  /** Takes no drags for so many milliseconds; of all that runs the longest counts. */
  holdDrags(ms: number): void;
}

export interface TowerScreen extends UIComponent {
  tag: Controller;
  banner_diamond: UIObject;
  /** Takes the drags of the hero. */
  touch_panel: UIObject;
  hint1: UIObject;
  /** Shows the player's diamonds anew. */
  refreshDiamond(): void;
  /** Before the run: its start waits for the player. */
  showReady(): void;
  /** Starts the run. */
  onBtnTower(): void;
  /** Both end the level. */
  openWinUI(): void;
  openFailUI(): void;
}
