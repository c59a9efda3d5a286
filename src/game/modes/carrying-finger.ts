import { type StagePointerEvent, stage } from '../../display';

type Fingers = readonly { readonly identifier: number }[];

/** The fields of a pointer event that the game uses. */
export interface FingerEvent
  extends Pick<StagePointerEvent, 'stageX' | 'stageY'>,
    Partial<Pick<StagePointerEvent, 'type' | 'cancelled'>> {
  readonly changedTouches: Fingers;
  readonly touches: Fingers;
}

/** Event at the pointer's last position, with finger id -1. For functions that are called without a pointer event. */
export function pointerNow(): FingerEvent {
  const touches = [{ identifier: -1 }];
  return { changedTouches: touches, touches, stageX: stage.mouseX, stageY: stage.mouseY };
}

/** Distance a finger must move to drag instead of tap, in stage units. */
const LEAST_WAY = 24;

/** Tracks the finger that drags a figure, to tell its events from those of other fingers. */
export class CarryingFinger {
  /** True once the finger has moved far enough for a drag. */
  hasMoved = false;
  private id = 0;
  private x = 0;
  private y = 0;

  take({ changedTouches, stageX, stageY }: FingerEvent): void {
    this.id = changedTouches[0].identifier;
    this.x = stageX;
    this.y = stageY;
    this.hasMoved = false;
  }

  /** Updates `hasMoved` from a move event. Returns false if the event belongs to another finger. */
  follow({ changedTouches, stageX, stageY }: FingerEvent): boolean {
    if (changedTouches[0].identifier !== this.id) return false;
    this.hasMoved ||= Math.hypot(stageX - this.x, stageY - this.y) >= LEAST_WAY;
    return true;
  }

  isDown({ touches }: FingerEvent): boolean {
    return touches.some(({ identifier }) => identifier === this.id);
  }
}
