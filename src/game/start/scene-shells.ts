import { Scene2D, type SceneView } from '../../display';
import { classes, loader } from '../../engine';

/** A scene that brings its own view along, for whoever makes one without its file. */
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

/** The plain scenes of all views; the modes have classes of their own for theirs. */
export const ui = {
  GameSceneUI: shell('GameScene'),
  HomeSceneUI: shell('HomeScene'),
  LoadingSceneUI: shell('LoadingScene'),
  TowerSceneUI: shell('TowerScene'),
};

export function registerShells(): void {
  for (const [name, type] of Object.entries(ui)) classes.register(`ui.${name}`, type);
}
