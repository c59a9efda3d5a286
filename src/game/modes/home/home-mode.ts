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
 * How a soldier came to the board: for gold, for a video ("playMuc"), or with the new-card offer ("videomax"), who
 * is twice as strong and stays for one level.
 */
export type CellKind = 'nul' | 'gold' | 'playMuc' | 'videomax';

/** What track, crowd, roles, board and finish ask of the Home scene. */
export interface HomeMode extends ModeScene {
  role: Node3D | null;
  role_sc: PlayerComp | null;
  /** The track. */
  map_sc: MapScript | null;
  /** Row of the level. */
  drame_Temp: MyDramaTemp | null;
  /** The finish: its docks, and its battle. */
  spdock_scr: SPDockScript | null;
  finish_sc: FinishScript | null;
  /** The open screen; none while a level is being changed. */
  readonly screen: HomeScreen | null;
  /** Adds this many crowd members, one after the other. */
  addRoles(count: number): void;
  /** Puts upgraded soldiers in the place of all living members. */
  ResModel(): void;
  /** Puts a soldier on the board; without a dock on the first free one. */
  onBtnAdd(rid?: number, dock?: { index: number } | null, kind?: CellKind): void;
  /** Sells a soldier, 1 near or 2 far, for gold or a video. */
  addShovel(type: number): void;
  /** Saves and places a soldier who was paid for while this build was in play. */
  takePaidSoldier(rid: number, kind: CellKind, build: LevelBuild): void;
  /** Saves the board. */
  SaveData(): void;
}

/** What the same ones ask of the Home screen. */
export interface HomeScreen extends UIComponent {
  /** Layer of the bars over the soldiers. */
  banner_sp: UIComponent | null;
  /** Takes the drags of the merge board. */
  merge_panel: UIComponent | null;
  /** Arrows at soldiers that would merge. */
  arrow_tip: UIComponent | null;
  /** Shows the merge board's page. */
  showMerge(): void;
  startAutoMerge(): void;
  /** The new-card offer was taken. */
  hideVideoBox(): void;
  /** Hint of the first level by step. */
  showHint(step: number): void;
  /** Both end the level; only the first of them counts. */
  openWinUI(): void;
  openFailUI(): void;
}
