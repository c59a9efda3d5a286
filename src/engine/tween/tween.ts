import { type Done, type Handler, runDone } from '../handler';
import type { Xyzw } from '../math';
import { clock } from '../runtime';
import { type Ease, eases } from './eases';
import { makeTrack, type Track } from './tracks';

/** End values, or start values for `Tween.from`, by property. Vectors may be any objects with the same coordinates. */
export type TweenProps = Record<string, unknown>;

const running = new Set<Tween>();

/** Interpolates properties of a target over time, driven by the engine clock. */
export class Tween {
  /** Number of passes; 0 repeats for ever. */
  repeat = 1;
  /** True adds to the properties instead of setting them. */
  _R = false;
  /** 1 plays every second pass backwards. */
  _m = 0;
  /** Number of finished passes. */
  _count = 0;
  /** Eased progress of the pass at the last call of `update`. */
  r = 0;

  private tracks: Track[] | null = null;
  private handler: Handler | null = null;
  private startTime = clock.now;
  private pausedAt = -1;

  private constructor(
    readonly target: object,
    private readonly props: TweenProps,
    private readonly duration: number,
    private readonly ease: Ease,
    private readonly done: Done | undefined,
    private delay: number,
    private readonly from: boolean,
  ) {}

  /** Starts a tween from the current values to the given ones. `cover` ends the target's earlier tweens. */
  static to(
    target: object,
    props: TweenProps,
    duration: number,
    ease?: Ease | null,
    done?: Done,
    delay = 0,
    cover = false,
  ): Tween {
    return Tween.run(target, props, duration, ease, done, delay, cover, false);
  }

  /** Starts a tween from the given values to the current ones. `cover` ends the target's earlier tweens. */
  static from(
    target: object,
    props: TweenProps,
    duration: number,
    ease?: Ease | null,
    done?: Done,
    delay = 0,
    cover = false,
  ): Tween {
    return Tween.run(target, props, duration, ease, done, delay, cover, true);
  }

  /** Ends a tween, leaving the properties as they are. Its completion callback isn't called. */
  static clear(tween: Tween | null): void {
    tween?.clear();
  }
  static clearAll(target: object): void {
    for (const tween of running) if (tween.target === target) tween.clear();
  }

  private static run(
    target: object,
    props: TweenProps,
    duration: number,
    ease: Ease | null | undefined,
    done: Done | undefined,
    delay: number,
    cover: boolean,
    from: boolean,
  ): Tween {
    if (cover) Tween.clearAll(target);
    const tween = new Tween(target, ownCopy(props), duration, ease ?? eases.linear, done, delay, from);
    running.add(tween);
    clock.everyFrame(tween, tween.step);
    // Writes the start values at once, so that this frame already shows them.
    if (from && delay <= 0) tween.begin().write(0);
    return tween;
  }

  /** Called in each frame, with the eased progress of the pass as first argument. */
  get update(): Handler | null {
    return this.handler;
  }
  set update(handler: Handler | null) {
    this.handler = handler;
    if (!handler) return;
    handler.once = false;
    handler.args = [0, ...(handler.args ?? [])];
  }

  /** False once the tween has ended or was cleared. */
  get active(): boolean {
    return running.has(this);
  }

  pause(): void {
    if (this.pausedAt >= 0 || !running.has(this)) return;
    this.pausedAt = clock.now;
    clock.clear(this, this.step);
  }
  resume(): void {
    if (this.pausedAt < 0 || !running.has(this)) return;
    this.startTime += clock.now - this.pausedAt;
    this.pausedAt = -1;
    clock.everyFrame(this, this.step);
  }

  /** Jumps to the end of the pass. */
  complete(): void {
    if (!running.has(this)) return;
    this.begin().write(this.backwards ? 0 : 1);
    this.report(1);
    // The `update` handler may have ended the tween.
    if (!running.has(this)) return;
    this._count += 1;
    if (this.repeat !== 0 && this._count >= this.repeat) {
      this.clear();
      runDone(this.done);
      return;
    }
    this.restart();
  }

  /** Starts the pass again from the same start values. Only the first pass waits for the delay. */
  restart(): void {
    if (!running.has(this)) return;
    this.resume();
    if (this.tracks) this.delay = 0;
    this.startTime = clock.now;
    this.write(this.backwards ? 1 : 0);
  }

  /** Resets the target to the start values, even if the tween has ended. */
  rewind(): void {
    if (!isDestroyed(this.target)) this.write(0);
  }

  clear(): void {
    if (!running.delete(this)) return;
    clock.clear(this, this.step);
    this.handler?.disarm();
    this.handler = null;
  }

  private get backwards(): boolean {
    return this._m === 1 && this._count % 2 === 1;
  }

  /** Advances the tween; runs once per frame. */
  step(): void {
    if (isDestroyed(this.target)) {
      Tween.clearAll(this.target);
      return;
    }
    const elapsed = clock.now - this.startTime - this.delay;
    if (elapsed < 0) return;
    if (elapsed >= this.duration) {
      this.complete();
      return;
    }
    const { backwards } = this;
    const ratio = this.ease(backwards ? this.duration - elapsed : elapsed, 0, 1, this.duration);
    this.begin().write(ratio);
    this.report(backwards ? 1 - ratio : ratio);
  }

  /** Reads the start values, once, after the delay. */
  private begin(): this {
    this.tracks ??= Object.keys(this.props).map((name) =>
      makeTrack(this.target, name, this.props[name], this.from, this._R),
    );
    return this;
  }

  private write(ratio: number): void {
    for (const track of this.tracks ?? []) track.write(ratio, this._R);
  }

  private report(ratio: number): void {
    this.r = ratio;
    if (!this.handler?.args) return;
    this.handler.args[0] = ratio;
    this.handler.run();
  }
}

const isDestroyed = (target: object): boolean => (target as { destroyed?: boolean }).destroyed === true;

/** Copies the values and the vectors among them, so that the caller may change the originals at once. */
export function ownCopy(props: TweenProps): TweenProps {
  const copy = { ...props };
  for (const [name, value] of Object.entries(props)) {
    if (typeof value !== 'object' || value === null) continue;
    const { x, y, z, w } = value as Partial<Xyzw>;
    copy[name] = { x, y, z, w };
  }
  return copy;
}
