import { clock } from '../../engine';
import { Component, type Scene3D } from '../../scene3d';
import type { Coroutine } from './coroutine';
import { CoroutineRunner } from './coroutine-runner';

/** Component with its own coroutines, which pause while the component is disabled. */
export class CoroutineScript extends Component {
  _Co = new CoroutineRunner();

  /** Resumes the coroutines of a scene's components. Called in each frame, after their `onUpdate`. */
  static runAll(scene: Scene3D): void {
    scene.scripts.forEach(resume);
  }

  /** Starts a generator, or the generator method named `what`. Pass the same value to `stopCo` to stop it. */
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
