import { type DisplayNode, STAGE_WIDTH, stage } from '../../display';
import { Vec2, type Xy } from '../../engine';

/** The screen in design units: every layout is drawn 640 units wide. */
export class StageMetrics {
  private static _W = 0;
  private static _v0: Vec2 | null = null;

  /** Stage units for one design unit, found once for the whole run. A stage that is not scaled has none. */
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

  /** Width of the game's picture by its height. */
  static get rate(): number {
    return stage.fit.clientWidth / stage.fit.clientHeight;
  }

  /** Device pixels for one stage unit, and the pointer in device pixels. */
  static get scale_br(): number {
    return stage.fit.clientScale * window.devicePixelRatio;
  }
  static get mouseX_br(): number {
    return stage.mouseX * this.scale_br;
  }
  static get mouseY_br(): number {
    return stage.mouseY * this.scale_br;
  }
  /** Always the same vector: copy it to keep it. */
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

  /** From a node's own coordinates to the stage's, into the given point. */
  static localToGlobal(node: DisplayNode, point: Xy): Xy {
    node.toStage(point.x, point.y, point);
    point.x /= this.scale;
    point.y /= this.scale;
    return point;
  }
}
