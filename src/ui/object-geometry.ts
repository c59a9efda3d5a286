import { ColorFilter, DisplayNode } from '../display';
import type { Xy } from '../engine';

/** Position, size and look of a UI object. Every number is an accessor, so that tweens can animate it. */
export abstract class ObjectGeometry {
  private readonly place: Xy = { x: 0, y: 0 };
  private readonly stretch: Xy = { x: 1, y: 1 };
  private pressure = 1;
  private anchored = false;

  constructor(readonly node: DisplayNode = new DisplayNode()) {}

  get x(): number {
    return this.place.x;
  }
  set x(value: number) {
    this.place.x = value;
    this.placeNode();
  }

  get y(): number {
    return this.place.y;
  }
  set y(value: number) {
    this.place.y = value;
    this.placeNode();
  }

  setXY(x: number, y: number): void {
    this.place.x = x;
    this.place.y = y;
    this.placeNode();
  }

  get width(): number {
    return this.node.width;
  }
  set width(value: number) {
    this.setSize(value, this.height);
  }

  get height(): number {
    return this.node.height;
  }
  set height(value: number) {
    this.setSize(this.width, value);
  }

  setSize(width: number, height: number): void {
    const wider = width - this.width;
    const higher = height - this.height;
    if (wider === 0 && higher === 0) return;
    this.node.setSize(width, height);
    this.placeNode();
    this.resized(wider, higher);
  }

  /** Point about which the object scales and turns, as fractions of its size. */
  get pivotX(): number {
    return this.node.anchorX;
  }
  set pivotX(value: number) {
    this.node.anchorX = value;
    this.placeNode();
  }

  get pivotY(): number {
    return this.node.anchorY;
  }
  set pivotY(value: number) {
    this.node.anchorY = value;
    this.placeNode();
  }

  /** If true, `x` and `y` are the position of the pivot, otherwise that of the left top corner. */
  get pivotIsAnchor(): boolean {
    return this.anchored;
  }
  set pivotIsAnchor(value: boolean) {
    this.anchored = value;
    this.placeNode();
  }

  get scaleX(): number {
    return this.stretch.x;
  }
  set scaleX(value: number) {
    this.stretch.x = value;
    this.scaleNode();
  }

  get scaleY(): number {
    return this.stretch.y;
  }
  set scaleY(value: number) {
    this.stretch.y = value;
    this.scaleNode();
  }

  /** Extra scale while the object is pressed, multiplied by its own scale; 1 changes nothing. */
  get squeeze(): number {
    return this.pressure;
  }
  set squeeze(value: number) {
    this.pressure = value;
    this.scaleNode();
  }

  get rotation(): number {
    return this.node.rotation;
  }
  set rotation(value: number) {
    this.node.rotation = value;
  }

  get alpha(): number {
    return this.node.alpha;
  }
  set alpha(value: number) {
    this.node.alpha = value;
  }

  get touchable(): boolean {
    return this.node.touchable;
  }
  set touchable(value: boolean) {
    this.node.touchable = value;
  }

  get grey(): boolean {
    return this.node.filters.length > 0;
  }
  set grey(value: boolean) {
    if (value !== this.grey) this.node.filters = value ? [ColorFilter.grey()] : [];
  }

  /** Draw order among siblings; higher ones are drawn on top. */
  get order(): number {
    return this.node.order;
  }
  set order(value: number) {
    this.node.order = value;
  }

  protected resized(_wider: number, _higher: number): void {}

  protected placeNode(): void {
    const { node, place } = this;
    node.x = this.anchored ? place.x : place.x + node.anchorX * node.width;
    node.y = this.anchored ? place.y : place.y + node.anchorY * node.height;
  }

  private scaleNode(): void {
    this.node.scaleX = this.stretch.x * this.pressure;
    this.node.scaleY = this.stretch.y * this.pressure;
  }
}
