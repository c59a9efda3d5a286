import * as W from '../../framework';
import type { HomeMode } from '../modes/home/home-mode';
import type { ModeScene } from '../modes/mode-scene';
import type { TowerMode } from '../modes/tower/tower-mode';
import type { WarMode } from '../modes/war/war-mode';

/** The 3D stage, and the mode that is open on it. */
export class MyS3D extends W.S3D {
  /** Home. */
  static g: HomeMode | null = null;
  /** War. */
  static game: WarMode | null = null;
  static tower: TowerMode | null = null;

  /** Whichever is open; for what serves all of them. */
  static get mode(): ModeScene | null {
    return MyS3D.g ?? MyS3D.game ?? MyS3D.tower;
  }
}
