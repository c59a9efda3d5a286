import { type DisplayNode, STAGE_WIDTH, stage } from '../../display';
import { Vec2, type Xy } from '../../engine';

/** Size of the stage and position of the pointer in design units: layouts are designed 640 units wide. */
export class StageMetrics {
  private static _W = 0;
  private static _v0: Vec2 | null = null;

  /** Stage units per design unit, computed only once; 1 if the stage isn't scaled. */
  static get scale(): number {
    if (stage.scaleMode === 'noscale') return 1;
    if (this._W <= 0) {
      this._W = (stage.screenMode === 'horizontal' ? stage.height : stage.width) / STAGE_WIDTH;
    }
    return this._W;
  }

  static get width(): number {
    return stage.width / this.scale;
  }
  static get height(): number {
    return stage.height / this.scale;
  }

  static get mouseX(): number {
    return stage.mouseX / this.scale;
  }
  static get mouseY(): number {
    return stage.mouseY / this.scale;
  }

  /** Aspect ratio of the game's canvas, width by height. */
  static get rate(): number {
    return stage.fit.clientWidth / stage.fit.clientHeight;
  }

  /** Device pixels per stage unit. Getters ending in `_br` use device pixels. */
  static get scale_br(): number {
    return stage.fit.clientScale * window.devicePixelRatio;
  }
  static get mouseX_br(): number {
    return stage.mouseX * this.scale_br;
  }
  static get mouseY_br(): number {
    return stage.mouseY * this.scale_br;
  }
  /** Pointer position in device pixels. Always the same vector: copy it to keep it. */
  static get mouse_br(): Vec2 {
    this._v0 ??= new Vec2();
    this._v0.x = this.mouseX_br;
    this._v0.y = this.mouseY_br;
    return this._v0;
  }

  static setScale(node: DisplayNode): void {
    node.scaleX = this.scale;
    node.scaleY = this.scale;
  }

  /** Converts a point from a node's coordinates to design units on the stage. Changes and returns `point`. */
  static localToGlobal(node: DisplayNode, point: Xy): Xy {
    node.toStage(point.x, point.y, point);
    point.x /= this.scale;
    point.y /= this.scale;
    return point;
  }
}
