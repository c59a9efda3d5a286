import { pointers, type StagePointerEvent, stage } from '../display';
import { clock, type Xy } from '../engine';
import type { ScrollFile } from './package-file';
import type { UIComponent } from './ui-component';

/** Way of the finger at which a press becomes a drag. */
const DRAG_START = 20;
/** Height of the screen for which speeds are meant. */
const SPEED_HEIGHT = 1136;

interface Press {
  finger: number;
  /** In the owner's coordinates. */
  begin: Xy;
  last: Xy;
  lastOnStage: Xy;
  time: number;
  /** Finger speed for one unit of content speed. */
  scale: number;
  started: boolean;
}

/** What the finger drags. */
export interface Dragged {
  /** Stops at once; true when it was moving. */
  hold(): boolean;
  /** The finger's way since the press and since the last call, which was so many seconds ago. */
  follow(way: Readonly<Xy>, moved: Readonly<Xy>, seconds: number): void;
  /** The drag is over; `scale` turns the content's speed into the finger's. */
  drop(isMouse: boolean, scale: number, seconds: number): void;
}

/** The finger on a component that scrolls. */
export class DragFinger {
  /** One at a time drags, on the innermost component first. */
  private static dragging: DragFinger | null = null;
  private static readonly pressed = new Set<DragFinger>();

  private press: Press | null = null;

  constructor(
    private readonly owner: UIComponent,
    private readonly axis: ScrollFile['axis'],
    private readonly dragged: Dragged,
  ) {
    owner.on('down', this, this.down);
  }

  get isDown(): boolean {
    return this.press !== null;
  }

  /** It lets go as after a drag, however short its way was. */
  countAsDrag(): void {
    if (this.press) this.press.started = true;
  }

  /** Nothing follows it any more. True when something did. */
  letGo(): boolean {
    const isDrag = this.press?.started ?? false;
    this.press = null;
    DragFinger.pressed.delete(this);
    if (DragFinger.dragging === this) DragFinger.dragging = null;
    stage.offOwner(this);
    return isDrag;
  }

  private down(event?: StagePointerEvent): void {
    if (!event || this.press) return;
    const { stageX, stageY } = event;
    const begin = this.owner.fromStage(stageX, stageY, { x: 0, y: 0 });
    const moving = this.dragged.hold();
    // Stopping what moves is no press on the entry that happens to be there.
    if (moving) pointers.cancelClick();
    this.press = {
      finger: event.changedTouches[0].identifier,
      begin,
      last: { ...begin },
      lastOnStage: { x: stageX, y: stageY },
      time: clock.wallClock(),
      scale: 1,
      started: moving,
    };
    DragFinger.pressed.add(this);
    stage.on('move', this, this.move);
    stage.on('up', this, this.up);
  }

  private move(event?: StagePointerEvent): void {
    const { press } = this;
    if (!press || event?.changedTouches[0].identifier !== press.finger) return;
    if (DragFinger.dragging && DragFinger.dragging !== this) return;
    const point = this.owner.fromStage(event.stageX, event.stageY, { x: 0, y: 0 });
    const way = { x: point.x - press.begin.x, y: point.y - press.begin.y };
    if (!press.started && !this.isDrag(way)) return;
    if (DragFinger.dragging !== this) {
      DragFinger.dragging = this;
      press.started = true;
      pointers.cancelClick();
    }
    const now = clock.wallClock();
    const seconds = (now - press.time) / 1000;
    const moved = { x: point.x - press.last.x, y: point.y - press.last.y };
    const onStage = { x: event.stageX - press.lastOnStage.x, y: event.stageY - press.lastOnStage.y };
    if (moved.x !== 0) press.scale = Math.abs(onStage.x / moved.x);
    else if (moved.y !== 0) press.scale = Math.abs(onStage.y / moved.y);
    Object.assign(press, { last: point, lastOnStage: { x: event.stageX, y: event.stageY }, time: now });
    this.dragged.follow(way, moved, seconds);
  }

  /** Where components of both axes lie under the finger, each takes the movements along its own. */
  private isDrag(way: Xy): boolean {
    const { axis } = this;
    const [x, y] = [Math.abs(way.x), Math.abs(way.y)];
    if (axis === 'both') return Math.max(x, y) >= DRAG_START;
    const [along, across] = axis === 'x' ? [x, y] : [y, x];
    const contested = [...DragFinger.pressed].some((other) => other.axis !== axis);
    return along >= DRAG_START && (!contested || along > across);
  }

  private up(event?: StagePointerEvent): void {
    const { press } = this;
    if (!press || event?.changedTouches[0].identifier !== press.finger) return;
    if (press.started) {
      const { isMouse } = event;
      const scale = isMouse
        ? press.scale
        : (press.scale * SPEED_HEIGHT) / Math.max(stage.width, stage.height);
      this.dragged.drop(isMouse, scale, (clock.wallClock() - press.time) / 1000);
    }
    this.letGo();
  }
}
