import type { SavedKey } from '../../content/tables/start-values';
import type { Currency } from '../data/owed-reward';
import { ScreenBinders } from '../screens/screen-binders';
import { MyS3D } from '../shared/my-s3d';
import type { ModeScene } from './mode-scene';

interface Mode {
  /** File name of the mode's 2D scene. */
  scene: string;
  /** The mode's scene object; null while the mode isn't open. */
  open(): ModeScene | null;
  /** Path of the mode's main screen. */
  screen: string;
  /** Currency in which the mode's levels pay. */
  pays: Currency;
  /** Save key of the level that the player has reached. */
  level: SavedKey;
}

/**
 * All modes. Don't change their order: the remote switch `MainSwitch` is the index of the mode in which the game
 * starts.
 */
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

/**
 * Mode in which the game starts. `place` is the value of the remote switch `MainSwitch`; an unknown value means Home.
 */
export const firstMode = (place: number): ModeName => modeNames[place] ?? 'home';

/** Name of the open mode; null if none is. */
export const playedMode = (): ModeName | null => modeNames.find((name) => MODES[name].open()) ?? null;
