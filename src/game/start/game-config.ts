import { registerModeScenes } from './mode-scenes';

/** Stage settings. The layouts are designed for this size. */
export class GameConfig {
  static readonly width = 640;
  static readonly height = 1138;
  static readonly scaleMode = 'fixedwidth';
  static readonly screenMode = 'vertical';
  static readonly alignV = 'top';
  static readonly alignH = 'left';
  static readonly startScene = 'LoadingScene.scene';
  static readonly sceneRoot = '';
  static readonly debug = false;
  static readonly stat = false;
  static readonly physicsDebug = false;
  static readonly exportSceneToJson = true;

  static readonly init = registerModeScenes;
}
