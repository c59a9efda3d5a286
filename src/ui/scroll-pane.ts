import { DisplayNode, pointers, type StagePointerEvent, stage } from '../display';
import { clock, type Xy } from '../engine';
import type { Controller } from './controller';
import type { ScrollFile } from './package-file';
import type { PulledEnds } from './pulled-ends';
import { BOUNCE_TIME, restingEdge, ScrollAxis } from './scroll-axis';
import type { ScrollBar } from './scroll-bar';
import { bringRound } from './scroll-loop';
import type { ScrolledContent } from './scrolled-content';
import type { UIComponent } from './ui-component';

/** Way of the finger at which a press becomes a drag. */
const DRAG_START = 20;
/** Speed above which let-go content runs on, in units a second. */
const FLING_SPEED = { mouse: 500, touch: 1000 };
/** Height of the screen for which speeds are meant. */
const SPEED_HEIGHT = 1136;

interface Drag {
  finger: number;
  /** In the owner's coordinates. */
  begin: Xy;
  last: Xy;
  lastOnStage: Xy;
  from: Xy;
  time: number;
  /** Finger speed for one unit of content speed. */
  scale: number;
  started: boolean;
}

/** Lets the parts of a component be dragged inside its box. Fires "scroll" and "scrollEnd" on the component. */
export class ScrollPane {
  /** One pane at a time follows a finger, the innermost first. */
  private static dragged: ScrollPane | null = null;
  /** Panes with a finger on them. */
  private static readonly pressed = new Set<ScrollPane>();

  readonly content = new DisplayNode();
  /** Header and footer, and what tells the place; set by the layout. */
  ends: PulledEnds | null = null;
  bars: readonly ScrollBar[] = [];
  readonly x = new ScrollAxis();
  readonly y = new ScrollAxis();
  private drag: Drag | null = null;
  private pages: Controller | null = null;

  constructor(
    private readonly owner: UIComponent,
    private readonly file: ScrollFile,
    private readonly measure: () => ScrolledContent,
  ) {
    owner.node.addChild(this.content);
    if (file.touch ?? true) owner.on('down', this, this.press);
    this.x.deceleration = this.y.deceleration = file.deceleration ?? this.x.deceleration;
    this.refresh();
  }

  /** Controller whose page is the one in view, both ways. */
  get pageBy(): Controller | null {
    return this.pages;
  }
  set pageBy(controller: Controller | null) {
    this.pages?.offOwner(this);
    this.pages = controller;
    controller?.on('change', this, this.showPage);
  }

  /** Whole views that the content fills, one at least. */
  get pageCount(): number {
    const { content, view } = this.pageAxis;
    return view > 0 ? Math.max(1, Math.ceil(content / view)) : 1;
  }

  get page(): number {
    const { target, view, round } = this.pageAxis;
    if (view <= 0) return 0;
    const page = Math.round(-target / view);
    const { pageCount } = this;
    return round > 0
      ? ((page % pageCount) + pageCount) % pageCount
      : Math.min(pageCount - 1, Math.max(0, page));
  }

  /** To the first entry, at once. */
  toStart(): void {
    for (const axis of [this.x, this.y]) {
      axis.stop();
      axis.position = 0;
    }
    this.place();
  }

  /** Room that the header keeps while something is on its way, say; 0 lets it go. */
  lockHeader(size: number): void {
    if (this.ends?.lockHeader(size)) clock.everyFrame(this, this.glide);
  }
  lockFooter(size: number): void {
    if (this.ends?.lockFooter(size)) clock.everyFrame(this, this.glide);
  }

  /** The finger is somebody else's from here on. */
  cancelDragging(): void {
    this.letGo();
  }

  /** After a change of the owner's size or of its parts. */
  refresh(): void {
    const { owner, x, y } = this;
    const { width, height, roundX = 0, roundY = 0 } = this.measure();
    const { axis, loop } = this.file;
    Object.assign(x, {
      view: owner.width,
      content: axis === 'y' ? 0 : width,
      round: loop && axis === 'x' ? roundX : 0,
    });
    Object.assign(y, {
      view: owner.height,
      content: axis === 'x' ? 0 : height,
      round: loop && axis === 'y' ? roundY : 0,
    });
    owner.node.clip = { x: 0, y: 0, width: owner.width, height: owner.height };
    if (this.drag || x.moving || y.moving) return;
    for (const axis of [x, y]) axis.position = Math.min(axis.first, Math.max(axis.last, axis.position));
    this.place();
  }

  dispose(): void {
    this.pageBy = null;
    this.letGo();
    clock.clearAll(this);
    this.ends?.dispose();
    for (const bar of this.bars) bar.dispose();
  }

  private get pageAxis(): ScrollAxis {
    return this.file.axis === 'y' ? this.y : this.x;
  }

  private get bounces(): boolean {
    return this.file.bounce ?? true;
  }

  private press(event?: StagePointerEvent): void {
    if (!event || this.drag) return;
    this.refresh();
    const { stageX, stageY } = event;
    const begin = this.owner.fromStage(stageX, stageY, { x: 0, y: 0 });
    const moving = this.x.moving || this.y.moving;
    this.x.stop();
    this.y.stop();
    this.x.velocity = this.y.velocity = 0;
    clock.clearAll(this);
    // Stopping what moves is no press on the entry that happens to be there.
    if (moving) pointers.cancelClick();
    this.drag = {
      finger: event.changedTouches[0].identifier,
      begin,
      last: { ...begin },
      lastOnStage: { x: stageX, y: stageY },
      from: { x: this.x.position, y: this.y.position },
      time: clock.wallClock(),
      scale: 1,
      started: moving,
    };
    ScrollPane.pressed.add(this);
    stage.on('move', this, this.follow);
    stage.on('up', this, this.release);
  }

  private follow(event?: StagePointerEvent): void {
    const { drag } = this;
    if (!drag || event?.changedTouches[0].identifier !== drag.finger) return;
    if (ScrollPane.dragged && ScrollPane.dragged !== this) return;
    const point = this.owner.fromStage(event.stageX, event.stageY, { x: 0, y: 0 });
    const way = { x: point.x - drag.begin.x, y: point.y - drag.begin.y };
    if (!drag.started && !this.isDrag(way)) return;
    if (ScrollPane.dragged !== this) {
      ScrollPane.dragged = this;
      drag.started = true;
      pointers.cancelClick();
      // Buttons below let go of their pressed look.
      this.content.touchable = false;
    }
    const now = clock.wallClock();
    const seconds = (now - drag.time) / 1000;
    const moved = { x: point.x - drag.last.x, y: point.y - drag.last.y };
    const onStage = { x: event.stageX - drag.lastOnStage.x, y: event.stageY - drag.lastOnStage.y };
    if (moved.x !== 0) drag.scale = Math.abs(onStage.x / moved.x);
    else if (moved.y !== 0) drag.scale = Math.abs(onStage.y / moved.y);
    if (this.file.axis !== 'y') {
      this.x.drag(drag.from.x + way.x, this.bounces);
      this.x.feel(moved.x, seconds);
    }
    if (this.file.axis !== 'x') {
      this.y.drag(drag.from.y + way.y, this.bounces);
      this.y.feel(moved.y, seconds);
    }
    Object.assign(drag, { last: point, lastOnStage: { x: event.stageX, y: event.stageY }, time: now });
    this.place();
  }

  /** Where panes of both axes lie under the finger, each takes the movements along its own. */
  private isDrag(way: Xy): boolean {
    const { axis } = this.file;
    const [x, y] = [Math.abs(way.x), Math.abs(way.y)];
    if (axis === 'both') return Math.max(x, y) >= DRAG_START;
    const [along, across] = axis === 'x' ? [x, y] : [y, x];
    const contested = [...ScrollPane.pressed].some((pane) => pane.file.axis !== axis);
    return along >= DRAG_START && (!contested || along > across);
  }

  private release(event?: StagePointerEvent): void {
    const { drag } = this;
    if (!drag || event?.changedTouches[0].identifier !== drag.finger) return;
    this.letGo();
    if (!drag.started) return;
    const seconds = (clock.wallClock() - drag.time) / 1000;
    const paged = this.file.paged ?? false;
    const threshold = event.isMouse || paged ? FLING_SPEED.mouse : FLING_SPEED.touch;
    const scale = event.isMouse
      ? drag.scale
      : (drag.scale * SPEED_HEIGHT) / Math.max(stage.width, stage.height);
    const { edgesX, edgesY } = this.measure();
    if (this.file.inertia ?? true) {
      this.x.slowDown(seconds);
      this.y.slowDown(seconds);
    } else this.x.velocity = this.y.velocity = 0;
    this.ends?.release();
    this.x.release(threshold, scale, (target) => this.align(this.x, target, drag.from.x, edgesX));
    this.y.release(threshold, scale, (target) => this.align(this.y, target, drag.from.y, edgesY));
    clock.everyFrame(this, this.glide);
  }

  private letGo(): void {
    this.drag = null;
    this.content.touchable = true;
    ScrollPane.pressed.delete(this);
    if (ScrollPane.dragged === this) ScrollPane.dragged = null;
    stage.offOwner(this);
  }

  private align(axis: ScrollAxis, target: number, from: number, edges: readonly number[]): number {
    const { paged, snapped } = this.file;
    if (!paged && !snapped) return target;
    let wanted = -target;
    let stops = edges;
    if (paged) {
      stops = Array.from({ length: this.pageCount }, (_, page) => page * axis.view);
      // A flick turns one page, however fast.
      wanted = Math.min(axis.view - from, Math.max(-axis.view - from, wanted));
    }
    const { round } = axis;
    if (round === 0) return -Math.min(axis.overlap, restingEdge(stops, wanted, from - target));
    const rounds = Math.floor(wanted / round) * round;
    return -rounds - restingEdge([...stops, round], wanted - rounds, from - target);
  }

  private showPage(): void {
    const { pageAxis: axis, pages } = this;
    if (!pages || pages.index === this.page) return;
    const rounds = axis.round > 0 ? Math.floor(-axis.position / axis.round) * axis.round : 0;
    axis.moveTo(-rounds - Math.min(axis.round || axis.overlap, pages.index * axis.view), BOUNCE_TIME);
    clock.everyFrame(this, this.glide);
  }

  private glide(): void {
    const seconds = clock.delta / 1000;
    this.x.step(seconds, this.bounces);
    this.y.step(seconds, this.bounces);
    this.place();
    if (this.x.moving || this.y.moving) return;
    clock.clear(this, this.glide);
    if (this.pages) this.pages.index = this.page;
    this.owner.fire('scrollEnd');
  }

  private place(): void {
    const { x, y, content, owner } = this;
    const moved = content.x !== x.position || content.y !== y.position;
    content.x = x.position;
    content.y = y.position;
    if (x.round > 0) bringRound(owner.children, 'x', x.position, x.round);
    if (y.round > 0) bringRound(owner.children, 'y', y.position, y.round);
    this.ends?.place();
    for (const bar of this.bars) bar.place(bar.side === 'x' ? x : y, owner);
    if (moved) owner.fire('scroll');
  }
}
