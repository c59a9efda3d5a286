import { EventDispatcher, type Xy } from '../engine';
import { Container } from './pixi';

/**
 * Position, size and appearance of a 2D node. Distances are in stage units with y down, angles in degrees clockwise.
 * All values are accessors, so that tweens can set them by name.
 */
export abstract class NodeGeometry extends EventDispatcher {
  /** The 2D library's container for this node. The node's own content comes before its children. */
  readonly view = new Container();

  private wide = 0;
  private high = 0;
  private readonly pivotPoint: Xy = { x: 0, y: 0 };
  private readonly anchorPoint: Xy = { x: 0, y: 0 };
  private degrees = 0;

  get x(): number {
    return this.view.x;
  }
  set x(value: number) {
    this.view.x = value;
  }

  get y(): number {
    return this.view.y;
  }
  set y(value: number) {
    this.view.y = value;
  }

  get width(): number {
    return this.wide;
  }
  set width(value: number) {
    this.setSize(value, this.high);
  }

  get height(): number {
    return this.high;
  }
  set height(value: number) {
    this.setSize(this.wide, value);
  }

  setSize(width: number, height: number): void {
    if (width === this.wide && height === this.high) return;
    this.wide = width;
    this.high = height;
    this.placePivot();
    this.resized();
  }

  /** The node's point that lies at (x, y), measured from its top left corner. The node rotates and scales about it. */
  get pivotX(): number {
    return this.pivotPoint.x;
  }
  set pivotX(value: number) {
    this.pivotPoint.x = value;
    this.placePivot();
  }

  get pivotY(): number {
    return this.pivotPoint.y;
  }
  set pivotY(value: number) {
    this.pivotPoint.y = value;
    this.placePivot();
  }

  /** Like the pivot, but as a fraction of the node's size. Pivot and anchor are added up. */
  get anchorX(): number {
    return this.anchorPoint.x;
  }
  set anchorX(value: number) {
    this.anchorPoint.x = value;
    this.placePivot();
  }

  get anchorY(): number {
    return this.anchorPoint.y;
  }
  set anchorY(value: number) {
    this.anchorPoint.y = value;
    this.placePivot();
  }

  get scaleX(): number {
    return this.view.scale.x;
  }
  set scaleX(value: number) {
    this.view.scale.x = value;
  }

  get scaleY(): number {
    return this.view.scale.y;
  }
  set scaleY(value: number) {
    this.view.scale.y = value;
  }

  /** Angle in degrees. It isn't normalised, so it may be below 0 or above 360. */
  get rotation(): number {
    return this.degrees;
  }
  set rotation(value: number) {
    this.degrees = value;
    this.view.rotation = (value * Math.PI) / 180;
  }

  get alpha(): number {
    return this.view.alpha;
  }
  set alpha(value: number) {
    this.view.alpha = value;
  }

  get visible(): boolean {
    return this.view.visible;
  }
  set visible(value: boolean) {
    this.view.visible = value;
  }

  /** Called after a change of size. Nodes with content of their own fit it to the new size here. */
  protected resized(): void {}

  private placePivot(): void {
    this.view.pivot.set(
      this.pivotPoint.x + this.anchorPoint.x * this.wide,
      this.pivotPoint.y + this.anchorPoint.y * this.high,
    );
  }
}
