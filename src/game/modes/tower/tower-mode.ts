import type { Controller, UIComponent, UIObject } from '../../../ui';
import type { ModeScene } from '../mode-scene';

/** What the shop and the Tower's own behaviours ask of the Tower scene. */
export interface TowerMode extends ModeScene {
  /** The hero; none while a level is being changed. */
  readonly role_sc: { changeModel(model: number): void } | null;
  /** The open screen; none while another one is in its place. */
  readonly screen: TowerScreen | null;
}

export interface TowerScreen extends UIComponent {
  tag: Controller;
  banner_diamond: UIObject;
  /** Shows the player's diamonds anew. */
  refreshDiamond(): void;
}
