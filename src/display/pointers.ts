import { clock, page } from '../engine';
import type { DisplayNode } from './display-node';
import { hitTest } from './hit-test';
import type { PointerEventType, StagePointerEvent, TouchPoint } from './pointer-event';
import type { Stage } from './stage';

/** What the page tells about a pointer; a DOM pointer event fits. */
export interface RawPointer {
  readonly pointerId: number;
  readonly pointerType: string;
  readonly clientX: number;
  readonly clientY: number;
  readonly pageX: number;
  readonly pageY: number;
}

interface Finger {
  /** What the page has told last. */
  raw: RawPointer;
  point: TouchPoint;
  isDown: boolean;
  /** When it came down, by the wall clock. */
  downTime: number;
  /** From the node that was pressed up to the stage. */
  pressed: readonly DisplayNode[];
  /** Nodes that the pointer is over. */
  over: readonly DisplayNode[];
}

/** Turns the page's pointers into events of the display list. Mouse and fingers are treated alike. */
export class Pointers {
  /** The node that a pointer at this place of the stage is for; replaceable. */
  find = (x: number, y: number): DisplayNode | null => {
    const node = hitTest(this.stage, x, y);
    return node && node !== this.stage ? node : hitTest(this.stage.behind, x, y);
  };

  private readonly fingers = new Map<number, Finger>();
  /** Of the finger that goes up just now. */
  private cancelled = false;

  constructor(private readonly stage: Stage) {}

  isDown(id: number): boolean {
    return this.fingers.get(id)?.isDown ?? false;
  }

  /** A press that turned into a drag is no click. */
  cancelClick(): void {
    for (const finger of this.fingers.values()) finger.pressed = [];
  }

  down(raw: RawPointer): void {
    const finger = this.track(raw);
    finger.isDown = true;
    finger.downTime = clock.wallClock();
    const path = this.pathUnder(finger.point);
    this.hover(finger, path, raw);
    finger.pressed = path;
    this.send('down', path, finger, raw);
  }

  move(raw: RawPointer): void {
    const finger = this.track(raw);
    const path = this.pathUnder(finger.point);
    this.hover(finger, path, raw);
    this.send('move', path, finger, raw);
  }

  /** A touch that the system took away (`cancelled`) goes up like any other, but clicks nothing. */
  up(raw: RawPointer, cancelled = false): void {
    const finger = this.track(raw);
    this.cancelled = cancelled;
    finger.isDown = false;
    const path = this.pathUnder(finger.point);
    this.hover(finger, path, raw);
    this.send('up', path, finger, raw);
    if (!cancelled) this.click(finger, path, raw);
    finger.pressed = [];
    if (raw.pointerType !== 'mouse') {
      this.hover(finger, [], raw);
      this.fingers.delete(raw.pointerId);
    }
    this.cancelled = false;
  }

  /** Takes away all that are down. */
  cancelAll(): void {
    for (const { isDown, raw } of [...this.fingers.values()]) if (isDown) this.up(raw, true);
  }

  private click(finger: Finger, path: readonly DisplayNode[], raw: RawPointer): void {
    const from = finger.pressed.findIndex((node) => path.includes(node));
    if (from >= 0) this.send('click', finger.pressed.slice(from), finger, raw);
  }

  private track(raw: RawPointer): Finger {
    const { left, clientScale } = this.stage.fit;
    const point: TouchPoint = {
      identifier: raw.pointerId,
      pageX: raw.pageX,
      pageY: raw.pageY,
      clientX: raw.clientX,
      clientY: raw.clientY,
      stageX: (raw.clientX - left) / clientScale,
      stageY: raw.clientY / clientScale,
    };
    this.stage.mouseX = point.stageX;
    this.stage.mouseY = point.stageY;
    const known = this.fingers.get(raw.pointerId);
    if (known) {
      known.raw = raw;
      known.point = point;
      return known;
    }
    const finger: Finger = { raw, point, isDown: false, downTime: 0, pressed: [], over: [] };
    this.fingers.set(raw.pointerId, finger);
    return finger;
  }

  private pathUnder({ stageX, stageY }: TouchPoint): DisplayNode[] {
    const { stage } = this;
    const path: DisplayNode[] = [];
    let node = this.find(stageX, stageY);
    for (; node && node !== stage && node !== stage.behind; node = node.parent) path.push(node);
    path.push(stage);
    return path;
  }

  private hover(finger: Finger, path: readonly DisplayNode[], raw: RawPointer): void {
    const left = finger.over;
    finger.over = path;
    for (const node of left) if (!path.includes(node)) this.send('out', [node], finger, raw);
    for (const node of path) if (!left.includes(node)) this.send('over', [node], finger, raw);
  }

  private send(type: PointerEventType, path: readonly DisplayNode[], finger: Finger, raw: RawPointer): void {
    let stopped = false;
    const event: StagePointerEvent = {
      type,
      target: path[0],
      changedTouches: [finger.point],
      touches: [...this.fingers.values()].filter((other) => other.isDown).map((other) => other.point),
      isMouse: raw.pointerType === 'mouse',
      cancelled: this.cancelled,
      downTime: finger.downTime,
      stageX: finger.point.stageX,
      stageY: finger.point.stageY,
      stop: () => {
        stopped = true;
      },
    };
    // A handler may destroy any node of the path, the one that is being told included.
    for (const node of path) {
      if (!node.destroyed) node.fire(type, event);
      if (stopped) return;
    }
  }
}

/** Moves and releases are heard on the whole window, so a drag may leave the canvas. */
export function listenToPage(pointers: Pointers, canvas: HTMLCanvasElement): void {
  const isMain = (event: PointerEvent) => event.pointerType !== 'mouse' || event.button === 0;
  // Without this the browser scrolls or zooms and takes the touch away.
  canvas.style.touchAction = 'none';
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  canvas.addEventListener('pointerdown', (event) => {
    event.preventDefault();
    if (isMain(event)) pointers.down(event);
  });
  window.addEventListener('pointermove', (event) => {
    // Let go while another button was held, or (then no button has changed) where the page does not hear it.
    const isReleased = event.pointerType === 'mouse' && (event.buttons & 1) === 0;
    if (isReleased && pointers.isDown(event.pointerId)) pointers.up(event, event.button !== 0);
    else pointers.move(event);
  });
  window.addEventListener('pointerup', (event) => {
    if (isMain(event)) pointers.up(event);
  });
  window.addEventListener('pointercancel', (event) => pointers.up(event, true));
  // Not every browser tells that a finger has gone when a call or another app comes in between.
  page.on('hide', pointers, pointers.cancelAll);
}
