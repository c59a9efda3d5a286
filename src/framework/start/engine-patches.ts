import { cacheTextWidths, graphicsContext, pointers, useMouseList } from '../../display';
import { frame, loader } from '../../engine';
import { resourceKeeper } from '../../scene3d';
import { mainLoop } from '../frame/main-loop';
import { watcher } from '../frame/watcher';
import { RuntimeFiles } from '../resources/runtime-files';
import type { BootConfig } from './boot-section';
import { installColorDepthRule } from './engine-steps/color-depth';
import { installNodeTags } from './engine-steps/node-tags';
import { installPictureFormat } from './engine-steps/picture-format';
import { installSceneFiles } from './engine-steps/scene-files';
import { isOn } from './flags';

/** Default for the boot setting `opt`. The next two constants are positions of switches in this text. */
const DISPLAY_FLAGS = '100';
const TEXT_WIDTHS = 2;
const MOUSE_LIST = 3;

/** Replaces parts of the engine by the framework's own versions, in several steps during the start-up. */
export class EnginePatches {
  /** Sets how phone makers' runtimes read files, and which loaded resources may be freed. Called before any loading. */
  static M(): void {
    RuntimeFiles.__init__();
    loader.keeper = resourceKeeper;
  }

  /** Sets the picture format, the main loop and the optimisations in `opt`. Called when the 2D display is ready. */
  static i({ ktx, opt = DISPLAY_FLAGS }: BootConfig = {}): void {
    installPictureFormat(ktx, graphicsContext());
    loader.preloaded.taken = (url) => watcher()?.WSRes?.('_endLoad', url);
    frame.step = mainLoop;
    if (isOn(opt, TEXT_WIDTHS)) cacheTextWidths();
    if (isOn(opt, MOUSE_LIST)) pointers.find = useMouseList();
  }

  /** Content of a preloaded file, by address; undefined if the file isn't preloaded. */
  static B(url: string): unknown {
    return loader.preloaded.read(url);
  }

  /** Gives 3D nodes tags by which they can be found. Called before the first 3D node is created. */
  static sp3(): void {
    installNodeTags();
  }
  static sc3(): void {
    installSceneFiles();
  }

  /** Restricts HDR cameras to devices that can render HDR. Called when 3D rendering has started. */
  static i3(): void {
    installColorDepthRule();
  }
}
