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
  /** Under way; and all of the present run, in the order of their start. */
  private readonly tweens = new Set<Tween>();
  private readonly begun: Tween[] = [];
  private end = 0;
  private next = 0;
  private elapsed = 0;
  private startTime = 0;
  private playing = false;
  private ended = false;

  /** Starts `offset` milliseconds after the end of what stands so far; below 0 it overlaps. */
  to(target: object, props: TweenProps, duration: number, ease?: Ease | null, offset = 0): this {
    const at = this.end + offset;
    const values = ownCopy(props);
    this.insert(at, () => {
      // A late frame is made up for: the tween stands at once where it would be if it had started on time.
      const tween = Tween.to(target, values, duration, ease, null, at - this.elapsed);
      tween.step();
      this.tweens.add(tween);
      this.begun.push(tween);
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

  /** Goes on after a pause. One that has come to its end begins anew, with everything where it was then. */
  play(): void {
    if (this.playing) return;
    if (this.ended) this.rewind();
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
    this.begun.length = 0;
    this.entries.length = 0;
    this.offAll();
  }

  private insert(at: number, run: () => void): void {
    let index = this.entries.length;
    while (index > this.next && this.entries[index - 1].at > at) index--;
    this.entries.splice(index, 0, { at, run });
    this.ended = false;
  }

  /** The last tween first: a property may have been moved by several. */
  private rewind(): void {
    for (const tween of this.begun.reverse()) tween.rewind();
    this.begun.length = 0;
    this.next = 0;
    this.elapsed = 0;
    this.ended = false;
  }

  private step(): void {
    this.elapsed = clock.now - this.startTime;
    while (this.playing && this.next < this.entries.length && this.entries[this.next].at <= this.elapsed) {
      this.entries[this.next++].run();
    }
    for (const tween of this.tweens) if (!tween.active) this.tweens.delete(tween);
    if (!this.playing || this.next < this.entries.length || this.tweens.size > 0) return;
    this.pause();
    this.ended = true;
    this.fire('complete');
  }
}
