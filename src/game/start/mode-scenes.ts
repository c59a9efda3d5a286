import type { Scene2D, SceneView } from '../../display';
import { classes, loader } from '../../engine';
import { HomeSceneUI } from '../modes/home/scene/home-scene-ui';
import { MODES, type ModeName, modeNames } from '../modes/modes';
import { TowerSceneUI } from '../modes/tower/scene/tower-scene-ui';
import { GameSceneUI } from '../modes/war/scene/game-scene-ui';

const CONTROLLERS: Record<ModeName, new () => Scene2D> = {
  home: HomeSceneUI,
  war: GameSceneUI,
  tower: TowerSceneUI,
};

/** Registers the modes' scenes. Their views are created here, so that no missing file can prevent a change of mode. */
export function registerModeScenes(): void {
  for (const name of modeNames) {
    const { scene } = MODES[name];
    const runtime = scene.replace('.scene', 'UI');
    const view: SceneView = {
      type: 'Scene',
      props: { width: 640, height: 1138, runtime },
      child: [{ type: 'Panel', props: { var: 'jsUI', left: 0, top: 0, right: 0, bottom: 0 } }],
    };
    classes.register(runtime, CONTROLLERS[name]);
    loader.put(scene, view);
  }
}
