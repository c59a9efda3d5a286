import * as W from '../../framework';
import type { HomeMode } from '../modes/home/home-mode';
import type { ModeScene } from '../modes/mode-scene';
import type { TowerMode } from '../modes/tower/tower-mode';
import type { WarMode } from '../modes/war/war-mode';

/** The 3D stage, with the mode that is open on it. */
export class MyS3D extends W.S3D {
  /** The Home mode while it is open. */
  static g: HomeMode | null = null;
  /** The War mode while it is open. */
  static game: WarMode | null = null;
  static tower: TowerMode | null = null;

  /** The open mode, for code that works in all modes. */
  static get mode(): ModeScene | null {
    return MyS3D.g ?? MyS3D.game ?? MyS3D.tower;
  }
}
