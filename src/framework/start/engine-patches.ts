import { frame, loader } from '../../engine';
import { resourceKeeper } from '../../scene3d';
import { mainLoop } from '../frame/main-loop';
import { RuntimeFiles } from '../resources/runtime-files';
import { installColorDepthRule } from './engine-steps/color-depth';
import { installNodeTags } from './engine-steps/node-tags';
import { installSceneFiles } from './engine-steps/scene-files';

/** What the framework puts in the place of the engine's own steps; each once, in the order of the start. */
export class EnginePatches {
  /** Before anything is loaded. */
  static M(): void {
    RuntimeFiles.__init__();
    loader.keeper = resourceKeeper;
  }

  /** The display is there. */
  static i(): void {
    frame.step = mainLoop;
  }

  /** Before the first 3D node is made. */
  static sp3(): void {
    installNodeTags();
  }
  static sc3(): void {
    installSceneFiles();
  }

  /** 3D drawing has started. */
  static i3(): void {
    installColorDepthRule();
  }
}
