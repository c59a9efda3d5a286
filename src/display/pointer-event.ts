import type { DisplayNode } from './display-node';

/** One finger on the screen, or the mouse. */
export interface TouchPoint {
  /** Stable from the touch-down to the lifting. */
  readonly identifier: number;
  readonly pageX: number;
  readonly pageY: number;
  readonly clientX: number;
  readonly clientY: number;
  readonly stageX: number;
  readonly stageY: number;
}

export type PointerEventType = 'down' | 'up' | 'move' | 'over' | 'out' | 'click';

/** Goes from the node under the pointer up to the stage; valid during the call only. */
export interface StagePointerEvent {
  readonly type: PointerEventType;
  /** The topmost node under the pointer, or the stage. */
  readonly target: DisplayNode;
  /** The finger that this event is about, as its only element. */
  readonly changedTouches: readonly TouchPoint[];
  /** All fingers that are down after the event. */
  readonly touches: readonly TouchPoint[];
  readonly isMouse: boolean;
  /** The system takes the touch away: nobody has let go of anything. */
  readonly cancelled: boolean;
  /** When the finger came down last, by the wall clock. */
  readonly downTime: number;
  readonly stageX: number;
  readonly stageY: number;
  /** Nodes further up don't get the event; the stage neither. */
  stop(): void;
}
