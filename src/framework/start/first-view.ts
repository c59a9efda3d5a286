import { loadFont, loadScene, type Scene2D } from '../../display';
import { type ComponentClass, packages, root, type UIComponent } from '../../ui';

/**
 * The first screen. The start-up calls `start` when the engine and the screen are ready, and `onStartEnd` when the
 * preload list is loaded as well.
 */
export type FirstView = UIComponent & { start(): void; onStartEnd?(): void };

const FIRST_PACKAGE = 'loading/Loading';
/** Name and file of the font that all screens use. */
const FONT = ['Game', 'fonts/game.otf'] as const;

/** Opens the first screen, the UI component `name` with the class `type`, or the start scene if `type` is null. */
export function openFirstView(
  type: (new () => FirstView) | null,
  name: string,
  startScene: string,
  done: (view: FirstView | Scene2D | null) => void,
): void {
  if (type) loadFont(...FONT, () => packages.load(FIRST_PACKAGE, () => done(makeView(type, name))));
  else {
    loadScene(startScene, (scene) => {
      scene?.open();
      done(scene);
    });
  }
}

function makeView(type: new () => FirstView, name: string): FirstView {
  const [, packageName] = FIRST_PACKAGE.split('/');
  const view = packages.create(packageName, name, type as ComponentClass) as FirstView | null;
  // If the UI component is missing, the first screen shows nothing, but the game still starts.
  if (!view) return new type();
  root.cover(view);
  root.add(view);
  return view;
}
