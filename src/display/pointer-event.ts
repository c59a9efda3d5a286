import type { DisplayNode } from './display-node';

/** One finger on the screen, or the mouse. */
export interface TouchPoint {
  /** Id of the finger, which stays the same from touch-down until the finger lifts. */
  readonly identifier: number;
  readonly pageX: number;
  readonly pageY: number;
  readonly clientX: number;
  readonly clientY: number;
  readonly stageX: number;
  readonly stageY: number;
}

export type PointerEventType = 'down' | 'up' | 'move' | 'over' | 'out' | 'click';

/** Pointer event that is sent to the node under the pointer, then to its parents up to the stage. */
export interface StagePointerEvent {
  readonly type: PointerEventType;
  /** The topmost node under the pointer, or the stage. */
  readonly target: DisplayNode;
  /** The finger that this event is about, as its only element. */
  readonly changedTouches: readonly TouchPoint[];
  /** All fingers that are still down after this event. */
  readonly touches: readonly TouchPoint[];
  readonly isMouse: boolean;
  /** True if the system cancelled the touch, so the player hasn't lifted the finger. */
  readonly cancelled: boolean;
  /** Wall-clock time in ms at which the finger last touched down. */
  readonly downTime: number;
  readonly stageX: number;
  readonly stageY: number;
  /** Stops the event: the parents of the current node don't receive it, nor does the stage. */
  stop(): void;
}
