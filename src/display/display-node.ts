import type { Listener, Xy } from '../engine';
import type { Box } from './box';
import type { ColorFilter } from './color-filter';
import { NodeGeometry } from './node-geometry';
import type { NodeScript } from './node-script';
import { type Container, Graphics } from './pixi';

/** Pointer events. A listener for any of them makes the node's own box receive pointers (see `solid`). */
const POINTER_EVENTS = new Set(['down', 'up', 'move', 'over', 'out', 'click']);

/** Node of the 2D display tree. Subclasses show something; a plain node only groups its children. */
export class DisplayNode extends NodeGeometry {
  name = '';
  /** If false, neither this node nor its descendants receive pointer events. */
  touchable = true;
  /** Called with every node whose `solid` changes. */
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

  /** Child nodes in the order in which they are drawn. */
  get children(): readonly DisplayNode[] {
    return this.below;
  }

  get destroyed(): boolean {
    return this.gone;
  }

  /** True if the node's own box receives pointer events, not only its children. */
  get solid(): boolean {
    return this.takes;
  }
  set solid(on: boolean) {
    if (on === this.takes) return;
    this.takes = on;
    DisplayNode.solidChanged?.(this);
  }

  /** Z-order among siblings: higher values are drawn later, equal ones in the order they were added. */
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

  /** Rectangle outside which the node is neither drawn nor receives pointer events. */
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

  /**
   * Shows this node only where `mask` is opaque, or if inverted, where it is transparent. `mask` must be on the stage.
   */
  setMask(mask: DisplayNode | null, inverted = false): void {
    if (mask) this.view.setMask({ mask: mask.maskShape, inverse: inverted, channel: 'alpha' });
    else this.view.mask = null;
  }

  /** Adds a child on top of all others with the same `order`, and removes it from its previous parent. */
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

  /** Attaches a behaviour and initialises it with its record from the prefab file. */
  addScript<T extends NodeScript>(type: new () => T, record: object = {}): T {
    const script = new type();
    script.owner = this;
    this.scripts.push(script);
    script._parse?.(record);
    script.onAwake?.();
    return script;
  }

  /** Destroys the node and its children. A second call does nothing. */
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

  /** Converts a point from this node's coordinates to the stage's, into `out`. */
  toStage(x: number, y: number, out: Xy): Xy {
    out.x = x;
    out.y = y;
    for (let view: Container | null = this.view; view; view = view.parent) {
      view.updateLocalTransform();
      view.localTransform.apply(out, out);
    }
    return out;
  }

  /** Converts a point from the stage's coordinates to this node's, into `out`. */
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

  /** The object that is drawn as the mask when this node masks another one. */
  protected get maskShape(): Container {
    return this.view;
  }
}
