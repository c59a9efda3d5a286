import { clock } from '../../engine';
import { Component, type Scene3D } from '../../scene3d';
import type { Coroutine } from './coroutine';
import { CoroutineRunner } from './coroutine-runner';

/** Behaviour with coroutines of its own. They rest while it is disabled. */
export class CoroutineScript extends Component {
  _Co = new CoroutineRunner();

  /** Called by the scene's frame after the updates of all behaviours. */
  static runAll(scene: Scene3D): void {
    scene.scripts.forEach(resume);
  }

  /** Starts a generator, or the method of this name, which then is the key. */
  startCo(what: string | Iterator<unknown>, args: unknown[] = []): Coroutine | undefined {
    if (typeof what !== 'string') return this._Co.Start(what);
    const method = (this as unknown as Record<string, (...args: unknown[]) => Iterator<unknown>>)[what];
    return this._Co.Start(method.apply(this, args), what);
  }
  stopCo(key: unknown): void {
    this._Co.Stop(key);
  }
  stopAllCo(): void {
    this._Co.StopAll();
  }
}

function resume(script: Component): void {
  if (script instanceof CoroutineScript) script._Co.UpdateAll(clock.frame, clock.now * 0.001);
}
