import { clock, page } from '../engine';
import type { DisplayNode } from './display-node';
import { hitTest } from './hit-test';
import type { PointerEventType, StagePointerEvent, TouchPoint } from './pointer-event';
import type { Stage } from './stage';

/** Pointer data from the browser, such as a `PointerEvent`. */
export interface RawPointer {
  readonly pointerId: number;
  readonly pointerType: string;
  readonly clientX: number;
  readonly clientY: number;
  readonly pageX: number;
  readonly pageY: number;
}

interface Finger {
  /** The latest data from the browser. */
  raw: RawPointer;
  point: TouchPoint;
  isDown: boolean;
  /** Wall-clock time in ms at which the pointer last touched down. */
  downTime: number;
  /** The pressed node and its parents, up to the stage. */
  pressed: readonly DisplayNode[];
  /** The node under the pointer and its parents, up to the stage. */
  over: readonly DisplayNode[];
}

/** Turns the browser's pointers into events of the 2D nodes. Mouse and touch are treated alike. */
export class Pointers {
  /** Finds the node that receives a pointer at this point of the stage. Other code may replace this function. */
  find = (x: number, y: number): DisplayNode | null => {
    const node = hitTest(this.stage, x, y);
    return node && node !== this.stage ? node : hitTest(this.stage.behind, x, y);
  };

  private readonly fingers = new Map<number, Finger>();
  /** True while the "up" event of a cancelled touch is sent. */
  private cancelled = false;

  constructor(private readonly stage: Stage) {}

  isDown(id: number): boolean {
    return this.fingers.get(id)?.isDown ?? false;
  }

  /** True while a finger that has touched down on the node, or on a descendant of it, is still down. */
  isPressing(node: DisplayNode): boolean {
    return [...this.fingers.values()].some(({ isDown, pressed }) => isDown && pressed.includes(node));
  }

  /** Prevents the click of the current press, for example because it has become a drag. */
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

  /** Ends a touch. If the system has cancelled it, nodes get the "up" event, but no click. */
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

  /** Ends all current touches as cancelled, for example when the page is hidden. */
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
    // A listener may destroy any node of the path, even the current one.
    for (const node of path) {
      if (!node.destroyed) node.fire(type, event);
      if (stopped) return;
    }
  }
}

/**
 * Passes the browser's pointer events to `pointers`. Moves and releases are received from the whole window, so that a
 * drag may leave the canvas.
 */
export function listenToPage(pointers: Pointers, canvas: HTMLCanvasElement): void {
  const isMain = (event: PointerEvent) => event.pointerType !== 'mouse' || event.button === 0;
  // Keeps the browser from scrolling or zooming, which would cancel the touch.
  canvas.style.touchAction = 'none';
  canvas.addEventListener('contextmenu', (event) => event.preventDefault());
  canvas.addEventListener('pointerdown', (event) => {
    event.preventDefault();
    if (isMain(event)) pointers.down(event);
  });
  window.addEventListener('pointermove', (event) => {
    // The main mouse button can be up without a "pointerup" event. If `button` is 0, it has just been released while
    // another button is still down. Otherwise it was released outside the page, which cancels the press.
    const isReleased = event.pointerType === 'mouse' && (event.buttons & 1) === 0;
    if (isReleased && pointers.isDown(event.pointerId)) pointers.up(event, event.button !== 0);
    else pointers.move(event);
  });
  window.addEventListener('pointerup', (event) => {
    if (isMain(event)) pointers.up(event);
  });
  window.addEventListener('pointercancel', (event) => pointers.up(event, true));
  // Not every browser reports a cancelled touch when a call or another app interrupts the game.
  page.on('hide', pointers, pointers.cancelAll);
}
