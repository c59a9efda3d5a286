import type { Xy } from '../engine';
import type { ScrollAxis } from './scroll-axis';
import type { UIComponent } from './ui-component';

/** Distance by which the content must be pulled past an end to fire an event. */
const PULL = 10;

/** Fires events when content is pulled past an end and released, and shows the header or footer in the gap. */
export class PulledEnds {
  header: UIComponent | null = null;
  footer: UIComponent | null = null;
  /** True while pull listeners run. `lock` then returns null: the content moves to the right position afterwards. */
  private isTelling = false;

  constructor(
    private readonly owner: UIComponent,
    readonly axis: ScrollAxis,
    private readonly side: 'x' | 'y',
  ) {}

  /**
   * Keeps `size` units of room open for the header ("head") or the footer ("tail"). Returns the position to which the
   * content has to move for that, or null if it can stay.
   */
  lock(end: 'head' | 'tail', size: number): number | null {
    const { axis } = this;
    if (axis[end] === size) return null;
    axis[end] = size;
    const isThere = end === 'head' ? axis.position >= 0 : axis.position <= -axis.overlap;
    if (this.isTelling || !isThere || axis.round > 0) return null;
    return end === 'head' ? axis.first : axis.last;
  }

  /** Fires an event if the released content was pulled past an end. `place` is its position at touch-down. */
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
