import { EventDispatcher } from '../event-dispatcher';
import { clock } from '../runtime';
import type { Ease } from './eases';
import { ownCopy, Tween, type TweenProps } from './tween';

interface Entry {
  /** Milliseconds from the timeline's start. */
  at: number;
  run: () => void;
}

/** Tweens one after another, with named marks between them. Fires "label" with the name and "complete". */
export class Timeline extends EventDispatcher {
  private readonly entries: Entry[] = [];
  private readonly tweens = new Set<Tween>();
  private end = 0;
  private next = 0;
  private elapsed = 0;
  private startTime = 0;
  private playing = false;

  /** Starts `offset` milliseconds after the end of what stands so far; below 0 it overlaps. */
  to(target: object, props: TweenProps, duration: number, ease?: Ease | null, offset = 0): this {
    const at = this.end + offset;
    const values = ownCopy(props);
    this.insert(at, () => {
      // A late frame is made up for: the tween begins as if it had started on time.
      const tween = Tween.to(target, values, duration, ease, () => this.drop(tween), at - this.elapsed);
      this.tweens.add(tween);
      // Behind the tween in the frame's order, so that a mark sees what the tweens have written.
      clock.everyFrame(this, this.step);
    });
    this.end = Math.max(this.end, at + duration);
    return this;
  }

  label(name: string, offset = 0): this {
    this.insert(this.end + offset, () => this.fire('label', name));
    return this;
  }

  play(): void {
    if (this.playing) return;
    this.playing = true;
    this.startTime = clock.now - this.elapsed;
    for (const tween of this.tweens) tween.resume();
    clock.everyFrame(this, this.step);
  }

  pause(): void {
    this.playing = false;
    for (const tween of this.tweens) tween.pause();
    clock.clear(this, this.step);
  }

  /** Ends its tweens where they stand. */
  destroy(): void {
    this.pause();
    for (const tween of this.tweens) tween.clear();
    this.tweens.clear();
    this.entries.length = 0;
    this.offAll();
  }

  private insert(at: number, run: () => void): void {
    let index = this.entries.length;
    while (index > this.next && this.entries[index - 1].at > at) index--;
    this.entries.splice(index, 0, { at, run });
  }

  private step(): void {
    this.elapsed = clock.now - this.startTime;
    // Ended from outside, or with their target.
    for (const tween of this.tweens) if (!tween.active) this.tweens.delete(tween);
    while (this.playing && this.next < this.entries.length && this.entries[this.next].at <= this.elapsed) {
      this.entries[this.next++].run();
    }
    this.finish();
  }

  private drop(tween: Tween): void {
    this.tweens.delete(tween);
    this.finish();
  }

  private finish(): void {
    if (!this.playing || this.next < this.entries.length || this.tweens.size > 0) return;
    this.pause();
    this.fire('complete');
  }
}
