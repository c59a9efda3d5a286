import type { SavedKey } from '../../content/tables/start-values';
import type { Currency } from '../data/owed-reward';
import { ScreenBinders } from '../screens/screen-binders';
import { MyS3D } from '../shared/my-s3d';
import type { ModeScene } from './mode-scene';

interface Mode {
  /** The 2D scene that carries it. */
  scene: string;
  /** Its controller, while it is open. */
  open(): ModeScene | null;
  /** Path of its screen. */
  screen: string;
  /** What its levels pay. */
  pays: Currency;
  /** Where the number of its level is saved. */
  level: SavedKey;
}

/** All modes, in the order of the remote switch that says where the game begins. */
export const MODES = {
  home: {
    scene: 'HomeScene.scene',
    open: () => MyS3D.g,
    screen: ScreenBinders.Home.HomeUI.Path,
    pays: 'gold',
    level: 'grade',
  },
  war: {
    scene: 'GameScene.scene',
    open: () => MyS3D.game,
    screen: ScreenBinders.WarHome.WarHomeUI.Path,
    pays: 'gold',
    level: 'war_grade',
  },
  tower: {
    scene: 'TowerScene.scene',
    open: () => MyS3D.tower,
    screen: ScreenBinders.TowerHome.TowerHomeUI.Path,
    pays: 'diamond',
    level: 'tower_grade',
  },
} satisfies Record<string, Mode>;

export type ModeName = keyof typeof MODES;
export const modeNames = Object.keys(MODES) as ModeName[];

/** Where the game begins by the remote switch: with an unknown value in the Home mode. */
export const firstMode = (place: number): ModeName => modeNames[place] ?? 'home';

/** The mode in play. */
export const playedMode = (): ModeName | null => modeNames.find((name) => MODES[name].open()) ?? null;
