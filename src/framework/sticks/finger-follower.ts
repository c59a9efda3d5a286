import { type DisplayNode, type StagePointerEvent, stage } from '../../display';
import { clock } from '../../engine';

type Touch = StagePointerEvent['changedTouches'][0];

/**
 * Follows one finger (or the mouse) from its touch-down on a panel, in stage units. Other fingers are left alone until
 * it is lifted.
 */
export abstract class FingerFollower {
  /** Did an app report touches in a way that has to be corrected? None does here. */
  static readonly needFix = false;

  /** The finger that it follows; -1 for none. */
  _id = -1;
  /** The centre from which its way counts. */
  _cX = -1;
  _cY = -1;
  /** Frame of the last release. */
  _uf = 0;
  /** It follows the mouse. */
  _dw = false;

  constructor(public touch_panel: DisplayNode | null) {
    touch_panel?.on('down', this, this.onMouseDown);
  }

  get bgX(): number {
    return this._cX;
  }
  get bgY(): number {
    return this._cY;
  }

  /** Heading in the 3D scene for an offset on the stage, radians: up 2 pi, left half pi, down pi. */
  static Joystick2DTo3DForward(x: number, y: number): number {
    return Math.atan2(x, y) + Math.PI;
  }

  /** Where a touch is on the stage. */
  static _Touch2MP({ stageX, stageY }: Touch): { x: number; y: number } {
    return { x: stageX, y: stageY };
  }

  onMouseDown(event: StagePointerEvent): void {
    if (this._id !== -1) return;
    const touch = event.changedTouches[0];
    this._id = touch.identifier;
    this._cX = touch.stageX;
    this._cY = touch.stageY;
    this._dw = event.isMouse;
    // The stage hears the finger wherever it goes. Before the report, which may close the screen.
    stage.on('move', this, this.onMouseMove);
    stage.on('up', this, this.onMouseUp);
    this.exeDown(touch.stageX, touch.stageY);
  }

  onMouseMove(event: StagePointerEvent): void {
    const touch = event.changedTouches.find(({ identifier }) => identifier === this._id);
    if (touch) this.exeMove(touch.stageX - this._cX, touch.stageY - this._cY);
  }

  /** Also for a touch that the system has taken away. */
  onMouseUp(event: StagePointerEvent): void {
    if (this._dw || event.changedTouches.some(({ identifier }) => identifier === this._id))
      this.exeUp(event.cancelled);
  }

  exeUp(cancelled = false): void {
    this._uf = clock.frame;
    this.letGo();
    this.tellUp(cancelled);
  }

  /** To be called before the panel goes. A finger still down reports nothing any more. */
  destroy(): void {
    this.touch_panel?.off('down', this, this.onMouseDown);
    this.letGo();
    this.touch_panel = null;
  }

  protected abstract exeDown(x: number, y: number): void;
  /** With the way from the centre. */
  protected abstract exeMove(x: number, y: number): void;
  protected abstract tellUp(cancelled: boolean): void;

  private letGo(): void {
    stage.off('move', this, this.onMouseMove);
    stage.off('up', this, this.onMouseUp);
    this._id = -1;
    this._cX = -1;
    this._cY = -1;
    this._dw = false;
  }
}
