import { EventDispatcher } from '../event-dispatcher';
import { clock } from '../runtime';
import type { Ease } from './eases';
import { ownCopy, Tween, type TweenProps } from './tween';

interface Entry {
  /** Milliseconds from the timeline's start. */
  at: number;
  run: () => void;
}

/** Plays tweens one after another. Fires "label" with the name of each label reached, and "complete" at the end. */
export class Timeline extends EventDispatcher {
  private readonly entries: Entry[] = [];
  /** `tweens` are those running now, `begun` all that have started since the beginning, in order. */
  private readonly tweens = new Set<Tween>();
  private readonly begun: Tween[] = [];
  private end = 0;
  private next = 0;
  private elapsed = 0;
  private startTime = 0;
  private playing = false;
  private ended = false;

  /** Adds a tween, `offset` milliseconds after the current end of the timeline; negative for an overlap. */
  to(target: object, props: TweenProps, duration: number, ease?: Ease | null, offset = 0): this {
    const at = this.end + offset;
    const values = ownCopy(props);
    this.insert(at, () => {
      // If the frame is late, the negative delay puts the tween where it would be if it had started on time.
      const tween = Tween.to(target, values, duration, ease, null, at - this.elapsed);
      tween.step();
      this.tweens.add(tween);
      this.begun.push(tween);
      // Registers `step` again to run after the tween, so that listeners of a label see the tween's new values.
      clock.everyFrame(this, this.step);
    });
    this.end = Math.max(this.end, at + duration);
    return this;
  }

  label(name: string, offset = 0): this {
    this.insert(this.end + offset, () => this.fire('label', name));
    return this;
  }

  /** Starts or continues the timeline. If it has ended, resets all properties and plays it again. */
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

  /** Ends all tweens, leaving the properties as they are, and removes all entries and listeners. */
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

  /** Resets all properties. Starts with the last tween, since several may have changed the same property. */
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
