import { clock, page } from '../../engine';

/**
 * Writes the save at the end of each frame in which a write was requested. A hidden page has no frames: an open request
 * is carried out when the page is hidden, later ones at once.
 */
export class SaveWriter {
  lastFrame = -1;
  /** Number of successful writes, by which uploads see whether the save has changed. */
  count = 0;
  /** Set to prevent all further writes. */
  stopped = false;
  private requested = false;
  /** True if the last write failed. The next request, or hiding the page, tries again. */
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

  /** Writes a pending save now. */
  flush(): void {
    if (this.requested) this.save();
  }

  private frameEnds(): void {
    if (!this.requested) return;
    // The save was already written in this frame: the next write waits for the next frame.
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
