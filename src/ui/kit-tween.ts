import { type Ease, eases, Tween } from '../engine';

interface Disposable {
  readonly disposed: boolean;
}

interface KitTweenOptions {
  from: number;
  to: number;
  seconds: number;
  ease?: Ease;
  /** Called with every value, including the last. */
  step(value: number): void;
  done?(): void;
  /** Number of runs; 0 is endless. Default 1. */
  times?: number;
}

/**
 * Animates a number for a UI object, even if the object's own timers and tweens are cleared. Stops without calling
 * `done` when the object is disposed.
 */
export class KitTween {
  private now: number;
  private readonly tween: Tween;

  constructor(
    private readonly target: Disposable,
    private readonly options: KitTweenOptions,
  ) {
    const { from, to, seconds, ease = eases.quadOut, times = 1 } = options;
    this.now = from;
    this.tween = Tween.to(this, { value: to }, seconds * 1000, ease, () => {
      if (!target.disposed) options.done?.();
    });
    this.tween.repeat = times;
  }

  get value(): number {
    return this.now;
  }
  set value(value: number) {
    this.now = value;
    if (this.target.disposed) this.stop();
    else this.options.step(value);
  }

  stop(): void {
    this.tween.clear();
  }
}
