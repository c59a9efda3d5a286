import * as W from '../../framework';
import type { ModeScene } from '../modes/mode-scene';
import type { HomeMode } from './home-mode';

/** The 3D stage, and the mode that is open on it. */
export class MyS3D extends W.S3D {
  /** Home. */
  static g: HomeMode | null = null;
  /** War. */
  static game: ModeScene | null = null;
  static tower: ModeScene | null = null;
}
