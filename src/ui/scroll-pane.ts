import { DisplayNode } from '../display';
import { clock, type Xy } from '../engine';
import type { Controller } from './controller';
import { DragFinger, type Dragged } from './drag-finger';
import type { ScrollFile } from './package-file';
import { PulledEnds } from './pulled-ends';
import { BOUNCE_TIME, ScrollAxis } from './scroll-axis';
import type { ScrollBar } from './scroll-bar';
import { bringRound } from './scroll-loop';
import { pageOf, placeOfPage, restingPlace } from './scroll-stops';
import type { ScrolledContent } from './scrolled-content';
import type { UIComponent } from './ui-component';

/** Speed above which released content keeps moving, in units per second. */
const FLING_SPEED = { mouse: 500, touch: 1000 };

/** Scrolls the parts of a component inside its box. Fires "scroll" and "scrollEnd" on the component. */
export class ScrollPane implements Dragged {
  readonly content = new DisplayNode();
  readonly x = new ScrollAxis();
  readonly y = new ScrollAxis();
  /** Handles pulls past the start or end of the content. If it scrolls along both axes, only vertical pulls count. */
  readonly ends: PulledEnds;
  bars: readonly ScrollBar[] = [];
  private readonly finger: DragFinger | null;
  /** Position of the content at touch-down. */
  private readonly from: Xy = { x: 0, y: 0 };
  private pages: Controller | null = null;

  constructor(
    private readonly owner: UIComponent,
    private readonly file: ScrollFile,
    private readonly measure: () => ScrolledContent,
  ) {
    owner.node.addChild(this.content);
    const side = file.axis === 'x' ? 'x' : 'y';
    this.ends = new PulledEnds(owner, this[side], side);
    this.finger = (file.touch ?? true) ? new DragFinger(owner, file.axis, this) : null;
    this.x.deceleration = this.y.deceleration = file.deceleration ?? this.x.deceleration;
    this.refresh();
  }

  /** Controller whose page always has the same index as the scroll page in view: changing one changes the other. */
  get pageBy(): Controller | null {
    return this.pages;
  }
  set pageBy(controller: Controller | null) {
    this.pages?.offOwner(this);
    this.pages = controller;
    controller?.on('change', this, this.showPage);
  }

  /** Scrolls to the first entry without animation. */
  toStart(): void {
    for (const axis of [this.x, this.y]) {
      axis.stop();
      axis.position = axis.round > 0 ? 0 : axis.first;
    }
    this.place();
  }

  /** Keeps `size` units of room open for the header, for example while something loads; 0 closes it. */
  lockHeader(size: number): void {
    this.lock('head', size);
  }
  lockFooter(size: number): void {
    this.lock('tail', size);
  }

  /** Ends a drag while the finger is still down; the content moves to a resting position. */
  cancelDragging(): void {
    const isDrag = this.letGo();
    this.x.velocity = this.y.velocity = 0;
    if (isDrag) this.comeToRest(1, 1);
  }

  /**
   * Measures the content again and, if it is at rest, aligns it to a page or entry. Must be called after the scrolling
   * component or a part of it was resized.
   */
  refresh(): void {
    const { owner, x, y, pageAxis, file } = this;
    const page = pageOf(pageAxis);
    const { width, height, edgesX, edgesY, roundX = 0, roundY = 0 } = this.measure();
    x.measure(owner.width, file.axis === 'y' ? 0 : width, file.loop && file.axis === 'x' ? roundX : 0);
    y.measure(owner.height, file.axis === 'x' ? 0 : height, file.loop && file.axis === 'y' ? roundY : 0);
    owner.node.clip = { x: 0, y: 0, width: owner.width, height: owner.height };
    // If a finger is down, the content is aligned later, when the finger is lifted.
    if (this.finger?.isDown) this.finger.countAsDrag();
    else if (!x.moving && !y.moving) {
      if (file.paged) pageAxis.position = placeOfPage(pageAxis, page);
      for (const axis of [x, y]) axis.position = Math.min(axis.first, Math.max(axis.last, axis.position));
      if (file.snapped) this.snap(x, edgesX);
      if (file.snapped) this.snap(y, edgesY);
    }
    this.place();
  }

  dispose(): void {
    this.pageBy = null;
    this.letGo();
    clock.clearAll(this);
    this.ends.dispose();
    for (const bar of this.bars) bar.dispose();
  }

  hold(): boolean {
    this.refresh();
    const { x, y, from } = this;
    const moving = x.moving || y.moving;
    for (const axis of [x, y]) {
      axis.stop();
      axis.velocity = 0;
    }
    clock.clearAll(this);
    from.x = x.position;
    from.y = y.position;
    return moving;
  }

  follow(way: Readonly<Xy>, moved: Readonly<Xy>, seconds: number): void {
    // Makes the button under the finger lose its pressed look.
    this.content.touchable = false;
    for (const side of ['x', 'y'] as const) {
      if (this.file.axis !== side && this.file.axis !== 'both') continue;
      this[side].drag(this.from[side] + way[side], this.bounces);
      this[side].feel(moved[side], seconds);
    }
    this.place();
  }

  drop(isMouse: boolean, scale: number, seconds: number): void {
    const { x, y, file } = this;
    this.content.touchable = true;
    if (file.inertia ?? true) {
      x.slowDown(seconds);
      y.slowDown(seconds);
    } else x.velocity = y.velocity = 0;
    this.ends.release(this.from);
    // A listener for pulls may have closed the screen.
    if (!this.owner.disposed)
      this.comeToRest(isMouse || file.paged ? FLING_SPEED.mouse : FLING_SPEED.touch, scale);
  }

  private get pageAxis(): ScrollAxis {
    return this.file.axis === 'y' ? this.y : this.x;
  }

  private get bounces(): boolean {
    return this.file.bounce ?? true;
  }

  private letGo(): boolean {
    this.content.touchable = true;
    return this.finger?.letGo() ?? false;
  }

  private comeToRest(threshold: number, scale: number): void {
    const { x, y, file, from } = this;
    const { edgesX, edgesY } = this.measure();
    x.release(threshold, scale, (target) => restingPlace(x, file, target, from.x, edgesX));
    y.release(threshold, scale, (target) => restingPlace(y, file, target, from.y, edgesY));
    clock.everyFrame(this, this.glide);
  }

  /** Aligns the content to an entry, unless it rests at one of its ends. */
  private snap(axis: ScrollAxis, edges: readonly number[]): void {
    const { position, overlap, round } = axis;
    if (round > 0 || (position < 0 && position > -overlap))
      axis.position = restingPlace(axis, this.file, position, position, edges);
  }

  private lock(end: 'head' | 'tail', size: number): void {
    const { ends, finger } = this;
    const target = ends.lock(end, size);
    this.place();
    if (target === null) return;
    // If a finger is down, the content moves later, when the finger is lifted.
    if (finger?.isDown) finger.countAsDrag();
    else this.glideTo(ends.axis, target);
  }

  private showPage(): void {
    const { pageAxis, pages } = this;
    if (pages && pages.index !== pageOf(pageAxis)) this.glideTo(pageAxis, placeOfPage(pageAxis, pages.index));
  }

  private glideTo(axis: ScrollAxis, position: number): void {
    axis.moveTo(position, BOUNCE_TIME);
    clock.everyFrame(this, this.glide);
  }

  private glide(): void {
    const seconds = clock.delta / 1000;
    this.x.step(seconds, this.bounces);
    this.y.step(seconds, this.bounces);
    this.place();
    if (this.x.moving || this.y.moving) return;
    clock.clear(this, this.glide);
    if (this.pages) this.pages.index = pageOf(this.pageAxis);
    this.owner.fire('scrollEnd');
  }

  private place(): void {
    const { x, y, content, owner } = this;
    const moved = content.x !== x.position || content.y !== y.position;
    content.x = x.position;
    content.y = y.position;
    if (x.round > 0) bringRound(owner.children, 'x', x.position, x.round);
    if (y.round > 0) bringRound(owner.children, 'y', y.position, y.round);
    this.ends.place();
    for (const bar of this.bars) bar.place(bar.side === 'x' ? x : y, owner);
    if (moved) owner.fire('scroll');
  }
}
