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

/** Switches for the 2D display when the configuration has none, and places of those that change something. */
const DISPLAY_FLAGS = '100';
const TEXT_WIDTHS = 2;
const MOUSE_LIST = 3;

/** What the framework puts in the place of the engine's own steps; each once, in the order of the start. */
export class EnginePatches {
  /** Before anything is loaded. */
  static M(): void {
    RuntimeFiles.__init__();
    loader.keeper = resourceKeeper;
  }

  /** The display is there. Only the second and the third switch of `opt` change something here. */
  static i({ ktx, opt = DISPLAY_FLAGS }: BootConfig = {}): void {
    installPictureFormat(ktx, graphicsContext());
    loader.preloaded.taken = (url) => watcher()?.WSRes?.('_endLoad', url);
    frame.step = mainLoop;
    if (isOn(opt, TEXT_WIDTHS)) cacheTextWidths();
    if (isOn(opt, MOUSE_LIST)) pointers.find = useMouseList();
  }

  /** What was loaded before under this address, read. */
  static B(url: string): unknown {
    return loader.preloaded.read(url);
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
