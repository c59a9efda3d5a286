import { type DisplayNode, loadScene, Scene2D } from '../../display';
import { host } from '../../engine';
import { FrameMeter } from '../frame/frame-meter';
import { ResourceRegistry } from '../resources/resource-registry';
import { closeDialog, easePop, easePopReverse, popDialog } from './dialogs';
import { fitStage, LoadingView, loadingViews } from './loading-views';
import { movedPath } from './scene-folders';
import { cacheImage, cacheImages, clickCooldown, cloneImage, notchOffset } from './scene-helpers';

/** Milliseconds per frame for queued loading steps: while a scene is being opened, and during play. */
const OPENING_BUDGET = 100;
const PLAY_BUDGET = 33;

export interface OpenOptions {
  /** Closes the other scenes. */
  clo?: boolean;
  /** Parameter for the scene. */
  pa?: unknown;
  /** The `this` value in the callbacks. */
  ca?: object;
  /** Called before loading starts, when the loading view (if any) is visible. */
  twcb?: () => void;
  /** Called when the scene's content groups are loaded. */
  rescb?: () => void;
  /** Called just before the scene opens. `isNewLoad` is false if the scene was open already. */
  cb?: (scene: Scene2D, isNewLoad: boolean) => void;
  /** Called when the scene has opened. */
  scb?: (scene: Scene2D) => void;
  /** Loading view: kind, name, and whether it fades in and out (the default). */
  spm?: LoadingView | number;
  spname?: string;
  spf?: boolean;
  /** Show the loading view even if nothing has to be loaded (`spbm`), and leave it up afterwards (`spkeep`). */
  spbm?: boolean;
  spkeep?: boolean;
  /** Load a new scene even if one with this name is open. */
  reload?: boolean;
  /** Let the scene pop up like a dialog. */
  dtw?: unknown;
}

/** Opens 2D scenes by file name, with a loading view over the stage if wanted. */
export class SceneOpener {
  static readonly splashNames = loadingViews.names;
  static readonly splashViews = loadingViews.views;
  static readonly splashFades = loadingViews.fades;
  /** The loading view that is shown or fading out. */
  static get splashView(): DisplayNode | null {
    return loadingViews.current;
  }

  static oS(name: string, options: OpenOptions = {}): void {
    FrameMeter.max_fd = OPENING_BUDGET;
    const { spm = 0, spname, spf, spbm, reload } = options;
    const open = reload ? undefined : SceneOpener.findOpenScene(name);
    const begin = () => {
      if (open && !open.destroyed) SceneOpener.reopen(open, options);
      else SceneOpener.loadAndOpen(name, options);
    };
    const mustLoad = !open && !ResourceRegistry.isListThere(name);
    if (spm && (spbm || mustLoad)) loadingViews.show(spm, SceneOpener, begin, spname, spf);
    else begin();
  }

  static openPositional(
    name: string,
    clo: boolean,
    pa: unknown = null,
    ca?: object,
    cb?: OpenOptions['cb'],
  ): void {
    SceneOpener.oS(name, { clo, pa, ca, cb });
  }

  static reopen(scene: Scene2D, options: OpenOptions): void {
    options.twcb?.call(options.ca);
    options.rescb?.call(options.ca);
    show(scene, false, options);
  }

  static loadAndOpen(name: string, options: OpenOptions): void {
    options.twcb?.call(options.ca);
    ResourceRegistry.loadList(name, null, () => {
      options.rescb?.call(options.ca);
      loadScene(fileOf(name), (scene) => {
        if (!scene) return end(options);
        scene.url = name;
        show(scene, true, options);
      });
    });
  }

  static findOpenScene(name: string): Scene2D | undefined {
    return Scene2D.living.find((scene) => scene.url === name);
  }

  static showSplash(...view: Parameters<typeof loadingViews.show>): void {
    loadingViews.show(...view);
  }
  static closeSplash(immediate = false): void {
    loadingViews.close(immediate);
  }

  static readonly popDialog = popDialog;
  static readonly closeDialog = closeDialog;
  static readonly easePop = easePop;
  static readonly easePopReverse = easePopReverse;

  static readonly fitStage = fitStage;
  static readonly notchOffset = notchOffset;
  static readonly clickCooldown = clickCooldown;
  static readonly cloneImage = cloneImage;
  static readonly cacheImage = cacheImage;
  static readonly cacheImages = cacheImages;
}

/** Path of a scene's file. Some phone makers' runtimes keep the content folders elsewhere. */
function fileOf(name: string): string {
  const isMoved = host.quickGame && !host.honor && ResourceRegistry.spe;
  return isMoved ? movedPath(name, ResourceRegistry._OPP) : name;
}

function show(scene: Scene2D, isNewLoad: boolean, options: OpenOptions): void {
  const { ca = null } = options;
  options.cb?.call(ca, scene, isNewLoad);
  scene.open(options.clo ?? false, options.pa);
  options.scb?.call(ca, scene);
  if (options.dtw && !scene.destroyed) popDialog(scene);
  end(options);
}

/** Closes the loading view when a scene has opened or failed to load. The kind `Dots` closes without fading. */
function end({ spkeep, spm }: OpenOptions): void {
  if (!spkeep) loadingViews.close(spm === LoadingView.Dots);
  FrameMeter.max_fd = PLAY_BUDGET;
}
