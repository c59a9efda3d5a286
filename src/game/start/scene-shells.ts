import { Scene2D, type SceneView } from '../../display';
import { classes, loader } from '../../engine';

/** Creates a scene class without game logic that loads its own view when it opens. */
function shell(name: string): new () => Scene2D {
  return class extends Scene2D {
    override open(closeOthers = true, param?: unknown): void {
      if (this.children.length === 0) {
        loader.load(`${name}.scene`, (view) => view && this.createView(view as SceneView), undefined, 'json');
      }
      super.open(closeOthers, param);
    }
  };
}

/** Scene classes without game logic, for code outside the game. The modes use classes of their own instead. */
export const ui = {
  GameSceneUI: shell('GameScene'),
  HomeSceneUI: shell('HomeScene'),
  LoadingSceneUI: shell('LoadingScene'),
  TowerSceneUI: shell('TowerScene'),
};

export function registerShells(): void {
  for (const [name, type] of Object.entries(ui)) classes.register(`ui.${name}`, type);
}
