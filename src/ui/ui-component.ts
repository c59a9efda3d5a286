import { DisplayNode } from '../display';
import { removeFrom } from '../engine';
import type { Controller } from './controller';
import type { ScrollPane } from './scroll-pane';
import type { Transition } from './transition';
import { UIObject } from './ui-object';

/** Long phones have a camera at the top: the upper parts of screens at least `from` high move down by `room`. */
const CAMERA = { from: 1300, room: 40 };

/** A group of named parts with controllers and transitions; every screen is one. */
export class UIComponent extends UIObject {
  /** The component's parts in the order of its layout, then children that were added later. */
  readonly children: readonly UIObject[] = [];
  readonly controllers: readonly Controller[] = [];
  readonly transitions: readonly Transition[] = [];
  /** Scrolls the children, whose nodes are then inside `scroll.content`. Null if the component doesn't scroll. */
  scroll: ScrollPane | null = null;
  /** Number of properties that the kit's own classes declare. Properties of derived classes come after these. */
  protected kitFields = 0;

  constructor() {
    super(new DisplayNode());
    this.kitFields = Object.keys(this).length;
  }

  /** Names of the fields to which parts are assigned: all properties that derived classes declare. */
  get partFields(): readonly string[] {
    return Object.keys(this).slice(this.kitFields);
  }

  /** Called at the end of construction. All parts exist, but the component has no parent and not its final size yet. */
  onConstruct(): void {}

  /** Adds a child on top of the others with the same `order`. */
  add<T extends UIObject>(child: T): T {
    child.removeSelf();
    (this.children as UIObject[]).push(child);
    child.parent = this;
    (this.scroll?.content ?? this.node).addChild(child.node);
    return child;
  }

  remove(child: UIObject): void {
    if (!removeFrom(this.children as UIObject[], child)) return;
    child.parent = null;
    child.node.removeSelf();
  }

  getChild(name: string): UIObject | null {
    return this.children.find((child) => child.name === name) ?? null;
  }

  getController(name: string): Controller | null {
    return this.controllers.find((controller) => controller.name === name) ?? null;
  }

  addController(controller: Controller): void {
    (this.controllers as Controller[]).push(controller);
    controller.on('change', this, () => this.showPage(controller));
  }

  addTransition(transition: Transition): void {
    (this.transitions as Transition[]).push(transition);
  }

  showPage(controller: Controller): void {
    for (const child of [...this.children]) child.paged?.apply(controller, this.controllers);
  }

  /** Text of the part "title". */
  override get text(): string {
    return this.getChild('title')?.text ?? '';
  }
  override set text(value: string) {
    const title = this.getChild('title');
    if (title) title.text = value;
  }

  /** Address of the picture in the part "icon". */
  override get icon(): string {
    return this.getChild('icon')?.icon ?? '';
  }
  override set icon(value: string) {
    const icon = this.getChild('icon');
    if (icon) icon.icon = value;
  }

  override dispose(): void {
    if (this.disposed) return;
    for (const transition of this.transitions) transition.stop();
    this.scroll?.dispose();
    while (this.children.length > 0) this.drop(this.children[this.children.length - 1]);
    super.dispose();
  }

  /** Disposes and removes a child at once, even if its own `dispose` would play a closing animation first. */
  protected drop(child: UIObject): void {
    child.dispose();
    this.remove(child);
  }

  protected override resized(wider: number, higher: number): void {
    const lower = cameraRoom(this.height) - cameraRoom(this.height - higher);
    for (const child of this.children) followEdges(child, wider, higher, lower);
    if (this.scroll) this.scroll.refresh();
    else if (this.node.clip) this.node.clip = { x: 0, y: 0, width: this.width, height: this.height };
  }
}

const cameraRoom = (height: number) => (height < CAMERA.from ? 0 : CAMERA.room);

/**
 * Moves or stretches a part when its parent is resized, as `pinX` and `pinY` say. `lower` is how far the upper parts of
 * a screen move down for the phone's camera.
 */
function followEdges(child: UIObject, wider: number, higher: number, lower: number): void {
  const { pinX, pinY, pivotIsAnchor } = child;
  if (pinX === 'both') child.width += wider;
  if (pinY === 'both') child.height += higher;
  const shareX = { center: 0.5, right: 1, both: pivotIsAnchor ? child.pivotX : 0 };
  const shareY = { middle: 0.5, bottom: 1, both: pivotIsAnchor ? child.pivotY : 0 };
  if (pinX) child.x += wider * shareX[pinX];
  if (pinY === 'camera') child.y += lower;
  else if (pinY) child.y += higher * shareY[pinY];
}
