import type { Listener, Xy } from '../engine';
import type { Box } from './box';
import type { ColorFilter } from './color-filter';
import { NodeGeometry } from './node-geometry';
import type { NodeScript } from './node-script';
import { type Container, Graphics } from './pixi';

/** Events that the pointer brings; listening for one makes a node take pointers on its own box. */
const POINTER_EVENTS = new Set(['down', 'up', 'move', 'over', 'out', 'click']);

/** A thing on the 2D stage with its children; without a picture of its own it groups them. */
export class DisplayNode extends NodeGeometry {
  name = '';
  /** Off: neither this node nor anything below it takes pointers. */
  touchable = true;
  /** Hears of every node that begins or ceases to take pointers. */
  static solidChanged: ((node: DisplayNode) => void) | null = null;
  readonly scripts: NodeScript[] = [];
  private above: DisplayNode | null = null;
  private readonly below: DisplayNode[] = [];
  private place = 0;
  private gone = false;
  private takes = false;
  private window: Readonly<Box> | null = null;
  private windowShape: Graphics | null = null;
  private colorFilters: readonly ColorFilter[] = [];

  get parent(): DisplayNode | null {
    return this.above;
  }

  /** In the order of drawing. */
  get children(): readonly DisplayNode[] {
    return this.below;
  }

  get destroyed(): boolean {
    return this.gone;
  }

  /** The node's own box takes pointers, not only its children. */
  get solid(): boolean {
    return this.takes;
  }
  set solid(on: boolean) {
    if (on === this.takes) return;
    this.takes = on;
    DisplayNode.solidChanged?.(this);
  }

  /** Higher is drawn later among siblings; equal ones in the order of adding. */
  get order(): number {
    return this.place;
  }
  set order(value: number) {
    if (value === this.place) return;
    this.place = value;
    this.above?.addChild(this);
  }

  get filters(): readonly ColorFilter[] {
    return this.colorFilters;
  }
  set filters(value: readonly ColorFilter[]) {
    this.colorFilters = value;
    this.view.filters = value.map((filter) => filter.effect);
  }

  /** Cuts off what lies outside of the box, for the eye and for pointers. */
  get clip(): Readonly<Box> | null {
    return this.window;
  }
  set clip(box: Readonly<Box> | null) {
    this.window = box;
    if (!box) {
      this.view.mask = null;
      this.windowShape?.destroy();
      this.windowShape = null;
      return;
    }
    if (!this.windowShape) {
      this.windowShape = new Graphics();
      this.view.addChildAt(this.windowShape, 0);
      this.view.mask = this.windowShape;
    }
    this.windowShape
      .clear()
      .rect(box.x, box.y, Math.max(box.width, 0), Math.max(box.height, 0))
      .fill(0xffffff);
  }

  /** Shows this node only where the other one has colour. The mask must be on the stage. */
  setMask(mask: DisplayNode | null, inverted = false): void {
    if (mask) this.view.setMask({ mask: mask.maskShape, inverse: inverted, channel: 'alpha' });
    else this.view.mask = null;
  }

  /** Topmost among those of its order. A child of another parent leaves it. */
  addChild<T extends DisplayNode>(child: T): T {
    child.removeSelf();
    let at = this.below.length;
    while (at > 0 && this.below[at - 1].order > child.order) at -= 1;
    this.below.splice(at, 0, child);
    child.above = this;
    const next = this.below[at + 1];
    this.view.addChildAt(child.view, next ? this.view.getChildIndex(next.view) : this.view.children.length);
    return child;
  }

  removeSelf(): void {
    const parent = this.above;
    if (!parent) return;
    parent.below.splice(parent.below.indexOf(this), 1);
    parent.view.removeChild(this.view);
    this.above = null;
  }

  getChildByName(name: string): DisplayNode | null {
    return this.below.find((child) => child.name === name) ?? null;
  }

  /** A behaviour begins with the record that its file gives it. */
  addScript<T extends NodeScript>(type: new () => T, record: object = {}): T {
    const script = new type();
    script.owner = this;
    this.scripts.push(script);
    script._parse?.(record);
    script.onAwake?.();
    return script;
  }

  /** Takes the children along. A second call does nothing. */
  destroy(): void {
    if (this.gone) return;
    this.gone = true;
    for (const script of this.scripts) script.onDestroy?.();
    this.removeSelf();
    while (this.below.length > 0) this.below[this.below.length - 1].destroy();
    this.offAll();
    this.view.destroy({ children: true });
  }

  protected override add(type: string, listener: Listener): void {
    if (POINTER_EVENTS.has(type)) this.solid = true;
    super.add(type, listener);
  }

  /** From this node's own coordinates to the stage's, into `out`. */
  toStage(x: number, y: number, out: Xy): Xy {
    out.x = x;
    out.y = y;
    for (let view: Container | null = this.view; view; view = view.parent) {
      view.updateLocalTransform();
      view.localTransform.apply(out, out);
    }
    return out;
  }

  /** From the stage's coordinates to this node's own, into `out`. */
  fromStage(x: number, y: number, out: Xy): Xy {
    if (this.above) this.above.fromStage(x, y, out);
    else {
      out.x = x;
      out.y = y;
    }
    return this.fromParent(out.x, out.y, out);
  }

  fromParent(x: number, y: number, out: Xy): Xy {
    out.x = x;
    out.y = y;
    this.view.updateLocalTransform();
    this.view.localTransform.applyInverse(out, out);
    return out;
  }

  /** The drawn thing that serves when this node is another one's mask. */
  protected get maskShape(): Container {
    return this.view;
  }
}
