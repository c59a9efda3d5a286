import * as W from '../../../framework';
import { CacheData } from '../../data/cache-data';
import type { Currency } from '../../data/owed-reward';
import type { ModeScene } from '../../modes/mode-scene';
import { MyS3D } from '../../shared/my-s3d';
import { ScreenBinders } from '../screen-binders';
import type { Mode } from './level-reward';

/** The mode whose level has just ended. */
export interface PlayedMode {
  name: Mode;
  scene: ModeScene;
  /** Path of its screen. */
  screen: string;
  pays: Currency;
  grade(): number;
  addGrade(): void;
}

export function playedMode(): PlayedMode | null {
  const { g, game, tower } = MyS3D;
  if (g)
    return {
      name: 'home',
      scene: g,
      screen: ScreenBinders.Home.HomeUI.Path,
      pays: 'gold',
      grade: () => W.ICache.getGrade(),
      addGrade: () => W.ICache.addGrade(),
    };
  if (game)
    return {
      name: 'war',
      scene: game,
      screen: ScreenBinders.WarHome.WarHomeUI.Path,
      pays: 'gold',
      grade: CacheData.getWarGrade,
      addGrade: CacheData.addWarGrade,
    };
  if (tower)
    return {
      name: 'tower',
      scene: tower,
      screen: ScreenBinders.TowerHome.TowerHomeUI.Path,
      pays: 'diamonds',
      grade: CacheData.getTowerGrade,
      addGrade: CacheData.addTowerGrade,
    };
  return null;
}
