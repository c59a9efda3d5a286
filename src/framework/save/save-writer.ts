import { clock, page } from '../../engine';

/**
 * Decides when the save is written: at the end of a frame in which someone asked, once at most. A hidden page
 * gets no frames, so what waits is written when it hides, and a request made meanwhile at once.
 */
export class SaveWriter {
  lastFrame = -1;
  /** Writes so far: a hidden page makes several in one frame. */
  count = 0;
  /** Nothing is written any more. */
  stopped = false;
  private requested = false;
  /** The last try failed; the next request tries again. */
  private failed = false;
  private watching = false;

  constructor(private readonly write: () => boolean) {}

  request(): void {
    if (!this.watching) {
      page.on('hide', this, this.pageHidden);
      this.watching = true;
    }
    this.requested = true;
    if (page.hidden) this.save();
    else clock.later(this, this.frameEnds);
  }

  /** Does now what was asked for in this frame. */
  flush(): void {
    if (this.requested) this.save();
  }

  private frameEnds(): void {
    if (!this.requested) return;
    // Asked for by a later call at the end of the same frame: its change goes out with the next one.
    if (clock.frame === this.lastFrame) clock.nextFrame(this, this.request);
    else this.save();
  }

  private pageHidden(): void {
    if (this.requested || this.failed) this.save();
  }

  private save(): void {
    if (this.stopped) return;
    this.lastFrame = clock.frame;
    this.requested = false;
    this.failed = !this.write();
    if (!this.failed) this.count += 1;
    if (this.failed) console.warn('The save was not written; the next request tries again.');
  }
}
