import type { Node3D } from '../../../scene3d';
import type { UIComponent } from '../../../ui';
import type { MyDramaTemp } from '../../data/my-drama-temp';
import type { LevelBuild } from '../level-build';
import type { ModeScene } from '../mode-scene';
import type { FinishScript } from './arena/finish-script';
import type { SPDockScript } from './arena/sp-dock-script';
import type { PlayerComp } from './crowd/player-comp';
import type { MapScript } from './track/map-script';

/**
 * How a soldier came to the board: "gold" was bought, for gold or, if that ran short, for a video; "playMuc" is the
 * random soldier for a video; "videomax" is a super soldier for a video, twice as strong, for one level only; "nul" is
 * any other.
 */
export type CellKind = 'nul' | 'gold' | 'playMuc' | 'videomax';

/** The part of the Home scene that the track, crowd, soldiers, board and finish use. */
export interface HomeMode extends ModeScene {
  role: Node3D | null;
  role_sc: PlayerComp | null;
  /** Script of the track. */
  map_sc: MapScript | null;
  /** Row of the current level in the level table. */
  drame_Temp: MyDramaTemp | null;
  /** Scripts of the finish area: the docks of the merge board, and the battle. */
  spdock_scr: SPDockScript | null;
  finish_sc: FinishScript | null;
  /** The Home screen; null while the level changes. */
  readonly screen: HomeScreen | null;
  /** Adds `count` crowd members, one after the other. */
  addRoles(count: number): void;
  /** Replaces all crowd members by upgraded soldiers. */
  ResModel(): void;
  /** Puts a soldier on a dock of the merge board; without `dock`, on the first free one. */
  onBtnAdd(rid?: number, dock?: { index: number } | null, kind?: CellKind): void;
  /** Lets the player buy a soldier (1 melee, 2 ranged) for gold or a video. */
  addShovel(type: number): void;
  /** Saves a bought soldier and puts him on the board. `build` is the level in which he was ordered. */
  takePaidSoldier(rid: number, kind: CellKind, build: LevelBuild): void;
  /** Saves the soldiers on the merge board. */
  SaveData(): void;
}

/** The part of the Home screen that the scene, crowd, soldiers and board use. */
export interface HomeScreen extends UIComponent {
  /** Parent of the health bars above the soldiers. */
  banner_sp: UIComponent | null;
  /** Receives the touches on the merge board. */
  merge_panel: UIComponent | null;
  /** Parent of the arrows that point at two soldiers who can merge. */
  arrow_tip: UIComponent | null;
  /** Switches the screen from the run to the merge board. */
  showMerge(): void;
  startAutoMerge(): void;
  /** Hides the flying box, which offers a super soldier for a video. */
  hideVideoBox(): void;
  /** Shows a step of the first level's tutorial; 0 hides it. */
  showHint(step: number): void;
  /** Ends the level as won. Does nothing if the level has already ended. */
  openWinUI(): void;
  /** Ends the level as lost. Does nothing if the level has already ended. */
  openFailUI(): void;
}
