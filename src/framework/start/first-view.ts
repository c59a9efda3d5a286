import { loadFont, loadScene, type Scene2D } from '../../display';
import { type ComponentClass, packages, root, type UIComponent } from '../../ui';

/** The first screen; `start` goes on with the game, `onStartEnd` hears when the whole start is over. */
export type FirstView = UIComponent & { start(): void; onStartEnd?(): void };

const FIRST_PACKAGE = 'loading/Loading';
/** Letters of all screens. */
const FONT = ['Game', 'fonts/game.otf'] as const;

/** Shows the component of this name with its class, or the start scene when there is no class. */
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
  // Without its picture the view still takes the game on.
  if (!view) return new type();
  root.cover(view);
  root.add(view);
  return view;
}
