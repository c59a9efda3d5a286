import type { Xy } from '../engine';
import type { ScrollAxis } from './scroll-axis';
import type { UIComponent } from './ui-component';

/** Way past an end from which letting go counts as a pull. */
const PULL = 10;

/** Tells when content is pulled past its start or its end, and fills the gap where the layout has something for it. */
export class PulledEnds {
  header: UIComponent | null = null;
  footer: UIComponent | null = null;
  /** The owner hears of a pull just now: what it locks is met by the release itself. */
  private isTelling = false;

  constructor(
    private readonly owner: UIComponent,
    readonly axis: ScrollAxis,
    private readonly side: 'x' | 'y',
  ) {}

  /** Keeps so much room for the header (or the footer). Gives the place to which the content has to move for it. */
  lock(end: 'head' | 'tail', size: number): number | null {
    const { axis } = this;
    if (axis[end] === size) return null;
    axis[end] = size;
    const isThere = end === 'head' ? axis.position >= 0 : axis.position <= -axis.overlap;
    if (this.isTelling || !isThere || axis.round > 0) return null;
    return end === 'head' ? axis.first : axis.last;
  }

  /** Tells the owner of a pull that is let go. What was open when the finger came, at `place`, is no pull. */
  release(place: Readonly<Xy>): void {
    const from = place[this.side];
    const { position, first, last } = this.axis;
    this.isTelling = true;
    if (position - Math.max(first, from) > PULL) this.owner.fire('pullDownRelease');
    else if (Math.min(last, from) - position > PULL) this.owner.fire('pullUpRelease');
    this.isTelling = false;
  }

  place(): void {
    const { position, overlap, content, tail, last, round } = this.axis;
    const gap = tail + last - position;
    this.show(this.header, 0, round > 0 ? 0 : position);
    this.show(this.footer, position + content, overlap > 0 ? gap : Math.max(gap, tail));
  }

  dispose(): void {
    this.header?.dispose();
    this.footer?.dispose();
  }

  private show(part: UIComponent | null, at: number, size: number): void {
    if (!part) return;
    part.visible = size > 0;
    if (!part.visible) return;
    part[this.side] = at;
    part[this.side === 'x' ? 'width' : 'height'] = size;
  }
}
