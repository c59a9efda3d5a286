import { pointers, type StagePointerEvent, stage } from '../display';
import { clock, type Xy } from '../engine';
import type { ScrollFile } from './package-file';
import type { UIComponent } from './ui-component';

/** Distance that a finger has to move before a press becomes a drag. */
const DRAG_START = 20;
/** Screen height for which the speed limits of scrolling are tuned. */
const SPEED_HEIGHT = 1136;

interface Press {
  finger: number;
  /** Position of the finger at touch-down, in the coordinates of the scrolling component. */
  begin: Xy;
  last: Xy;
  lastOnStage: Xy;
  time: number;
  /** The finger's speed on the stage divided by the content's speed. Not 1 if the component is scaled. */
  scale: number;
  started: boolean;
}

/** The content that a finger drags. */
export interface Dragged {
  /** Called at touch-down: stops the content. Returns true if it was moving. */
  hold(): boolean;
  /** Called when the finger moves: by `way` since its touch-down, by `moved` since the last call, `seconds` ago. */
  follow(way: Readonly<Xy>, moved: Readonly<Xy>, seconds: number): void;
  /**
   * Called when a drag ends, `seconds` after the finger's last movement. `scale` converts the content's speed for the
   * comparison with the speed limits of scrolling.
   */
  drop(isMouse: boolean, scale: number, seconds: number): void;
}

/** Follows the finger that drags a scrolling component. */
export class DragFinger {
  /**
   * The finger that is dragging. Only one component is dragged at a time: the innermost one that can scroll in the
   * finger's direction.
   */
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

  /** Makes the release count as the end of a drag, even if the finger has hardly moved. */
  countAsDrag(): void {
    if (this.press) this.press.started = true;
  }

  /** Stops following the finger. Returns true if it was dragging. */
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
    // A touch that stops moving content must not click the entry under the finger.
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

  /**
   * True once the finger has moved far enough for a drag. If components with different scroll axes lie under the
   * finger, the main direction of its movement decides which one scrolls.
   */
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
