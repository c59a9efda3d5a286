import { BOUNCE_TIME, type ScrollAxis } from './scroll-axis';
import type { UIComponent } from './ui-component';

/** Way past an end from which letting go counts as a pull. */
const PULL = 10;

/** What stands in the gap while content is pulled past its start or its end. */
export class PulledEnds {
  /** The owner hears of a pull just now: what it locks is met by the release itself. */
  private isTelling = false;

  constructor(
    private readonly owner: UIComponent,
    private readonly axis: ScrollAxis,
    private readonly side: 'x' | 'y',
    readonly header: UIComponent | null,
    readonly footer: UIComponent | null,
  ) {}

  /** Room that the header keeps; 0 lets it go. True when the content has to move there. */
  lockHeader(size: number): boolean {
    const { axis } = this;
    if (axis.head === size) return false;
    axis.head = size;
    return this.move(axis.position >= 0, axis.first);
  }

  lockFooter(size: number): boolean {
    const { axis } = this;
    if (axis.tail === size) return false;
    axis.tail = size;
    return this.move(axis.position <= -axis.overlap, axis.last);
  }

  /** Tells the owner of a pull that is let go. */
  release(): void {
    const { position, overlap } = this.axis;
    this.isTelling = true;
    if (position > PULL) this.owner.fire('pullDownRelease');
    else if (position < -overlap - PULL) this.owner.fire('pullUpRelease');
    this.isTelling = false;
  }

  place(): void {
    const { position, overlap, content, tail } = this.axis;
    const below = -position - overlap;
    this.show(this.header, 0, position);
    this.show(this.footer, position + content, overlap > 0 ? below : Math.max(below, tail));
  }

  dispose(): void {
    this.header?.dispose();
    this.footer?.dispose();
  }

  private move(isThere: boolean, to: number): boolean {
    if (this.isTelling || !isThere) return false;
    this.axis.moveTo(to, BOUNCE_TIME);
    return true;
  }

  private show(part: UIComponent | null, at: number, size: number): void {
    if (!part) return;
    part.visible = size > 0;
    if (!part.visible) return;
    part[this.side] = at;
    part[this.side === 'x' ? 'width' : 'height'] = size;
  }
}
