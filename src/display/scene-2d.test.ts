import { expect, test } from 'vitest';
import { classes, clock, loader } from '../engine';
import type { DisplayNode } from './display-node';
import { loadScene, Scene2D } from './scene-2d';
import { stage } from './stage';

class Home extends Scene2D {
  jsUI: DisplayNode | null = null;
  log: unknown[] = [];
  override onOpened(param?: unknown): void {
    this.log.push(param);
  }
  override onDisable(): void {
    this.log.push('off');
  }
}

test('a scene has the class named in its file, covers the stage, and leaves no timers when it closes', () => {
  classes.register('HomeUI', Home);
  const panel = { type: 'Panel', props: { var: 'jsUI', left: 0, top: 100, right: 0, bottom: 0 } };
  loader.put('Home.scene', { type: 'Scene', props: { runtime: 'HomeUI' }, child: [panel] });
  loader.put('Other.scene', { type: 'Scene', props: {} });
  let home: Home | null = null;
  loadScene('Home.scene', (scene) => {
    home = scene as Home;
  });
  home = home as unknown as Home;
  home.open(true, 'first');
  stage.resize(640, 1300);
  expect([home.url, home.jsUI?.y, home.jsUI?.height]).toEqual(['Home.scene', 100, 1200]);
  const waiting = clock.pending;
  clock.every(100, home, () => {});
  loadScene('Other.scene', (other) => other?.open());
  expect([home.log, home.destroyed, clock.pending]).toEqual([['first', 'off'], true, waiting]);
  expect(Scene2D.living.map((scene) => scene.url)).toEqual(['Other.scene']);
});
