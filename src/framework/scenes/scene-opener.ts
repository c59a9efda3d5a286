import { loadScene, Scene2D } from '../../display';
import { FrameMeter } from '../frame/frame-meter';
import { ResourceRegistry } from '../resources/resource-registry';
import { popIn } from './pop-in';

/** Milliseconds of a frame for put-off steps: while a scene is being opened, and in play. */
const OPENING_BUDGET = 100;
const PLAY_BUDGET = 33;

export interface OpenOptions {
  /** Close the other scenes. */
  clo?: boolean;
  /** Handed to the scene. */
  pa?: unknown;
  /** Receiver of the callbacks. */
  ca?: object;
  /** At the beginning. */
  twcb?: () => void;
  /** The scene's content groups are there. */
  rescb?: () => void;
  /** Just before the scene opens; false for one that was open already. */
  cb?: (scene: Scene2D, isNewLoad: boolean) => void;
  /** The scene has opened. */
  scb?: (scene: Scene2D) => void;
  /** Make a new scene even when one of that name is open. */
  reload?: boolean;
  /** Let it pop in like a dialog. */
  dtw?: unknown;
}

/** Opens 2D scenes by the name of their file. */
export class SceneOpener {
  static oS(name: string, options: OpenOptions = {}): void {
    const { ca = null } = options;
    FrameMeter.max_fd = OPENING_BUDGET;
    options.twcb?.call(ca);
    const open = options.reload ? undefined : SceneOpener.findOpenScene(name);
    if (open) {
      options.rescb?.call(ca);
      show(open, false, options);
      return;
    }
    ResourceRegistry.loadList(name, null, () => {
      options.rescb?.call(ca);
      loadScene(name, (scene) => {
        if (scene) show(scene, true, options);
        else FrameMeter.max_fd = PLAY_BUDGET;
      });
    });
  }

  static findOpenScene(name: string): Scene2D | undefined {
    return Scene2D.living.find((scene) => scene.url === name);
  }
}

function show(scene: Scene2D, isNewLoad: boolean, options: OpenOptions): void {
  const { ca = null } = options;
  options.cb?.call(ca, scene, isNewLoad);
  scene.open(options.clo ?? false, options.pa);
  options.scb?.call(ca, scene);
  if (options.dtw && !scene.destroyed) popIn(scene);
  FrameMeter.max_fd = PLAY_BUDGET;
}
