import { type StagePointerEvent, stage } from '../../display';

type Fingers = readonly { readonly identifier: number }[];

/** What counts of a pointer's event. */
export interface FingerEvent
  extends Pick<StagePointerEvent, 'stageX' | 'stageY'>,
    Partial<Pick<StagePointerEvent, 'type' | 'cancelled'>> {
  readonly changedTouches: Fingers;
  readonly touches: Fingers;
}

/** For a call that no event has caused: the pointer where it was last, as a finger of its own. */
export function pointerNow(): FingerEvent {
  const touches = [{ identifier: -1 }];
  return { changedTouches: touches, touches, stageX: stage.mouseX, stageY: stage.mouseY };
}

/** Stage units that it has to go: who is only tapped stays where he is. */
const LEAST_WAY = 24;

/** The finger that has taken somebody; the others have no say until it lets go. */
export class CarryingFinger {
  /** It has carried him anywhere. */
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

  /** False for an event of another one. */
  follow({ changedTouches, stageX, stageY }: FingerEvent): boolean {
    if (changedTouches[0].identifier !== this.id) return false;
    this.hasMoved ||= Math.hypot(stageX - this.x, stageY - this.y) >= LEAST_WAY;
    return true;
  }

  isDown({ touches }: FingerEvent): boolean {
    return touches.some(({ identifier }) => identifier === this.id);
  }
}
