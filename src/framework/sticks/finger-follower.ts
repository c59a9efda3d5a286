import { type DisplayNode, type StagePointerEvent, stage } from '../../display';
import { clock } from '../../engine';

type Touch = StagePointerEvent['changedTouches'][0];

/**
 * Tracks one finger, or the mouse, from its touch on a panel until it is lifted. Ignores other fingers meanwhile. All
 * positions are in stage units.
 */
export abstract class FingerFollower {
  /** True in apps whose touch positions need a correction. This build is for none of them. */
  static readonly needFix = false;

  /** Identifier of the tracked finger; -1 for none. */
  _id = -1;
  /** Centre from which the finger's offset is measured. */
  _cX = -1;
  _cY = -1;
  /** Number of the frame in which the finger was last lifted. */
  _uf = 0;
  /** True while the mouse is tracked, not a finger. */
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

  /** Converts a joystick's offset to a heading in the 3D scene, in radians: left π/2, down π, right 3π/2, up 2π. */
  static Joystick2DTo3DForward(x: number, y: number): number {
    return Math.atan2(x, y) + Math.PI;
  }

  /** Position of a touch on the stage. */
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
    // Listens on the stage, since the finger may leave the panel. This must happen before `exeDown`, whose callback may
    // close the screen and so remove the listeners again.
    stage.on('move', this, this.onMouseMove);
    stage.on('up', this, this.onMouseUp);
    this.exeDown(touch.stageX, touch.stageY);
  }

  onMouseMove(event: StagePointerEvent): void {
    const touch = event.changedTouches.find(({ identifier }) => identifier === this._id);
    if (touch) this.exeMove(touch.stageX - this._cX, touch.stageY - this._cY);
  }

  /** Called when a finger is lifted or the system cancels the touch. */
  onMouseUp(event: StagePointerEvent): void {
    if (this._dw || event.changedTouches.some(({ identifier }) => identifier === this._id))
      this.exeUp(event.cancelled);
  }

  exeUp(cancelled = false): void {
    this._uf = clock.frame;
    this.letGo();
    this.tellUp(cancelled);
  }

  /** Stops tracking, even if a finger is still down. Must be called before the panel is destroyed. */
  destroy(): void {
    this.touch_panel?.off('down', this, this.onMouseDown);
    this.letGo();
    this.touch_panel = null;
  }

  protected abstract exeDown(x: number, y: number): void;
  /** Called with the finger's offset from the centre. */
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
