import type { DisplayNode } from '../display';
import { Tween, type Xy } from '../engine';
import { ObjectGeometry } from './object-geometry';
import type { PackageItem } from './package-item';
import type { PagedValues } from './paged-values';
import type { UIComponent } from './ui-component';

type Listener = (arg?: never) => void;

/** Base class of everything in a layout, such as buttons and labels. Each object has one node on the stage. */
export class UIObject extends ObjectGeometry {
  name = '';
  parent: UIComponent | null = null;
  /** Package item from which the object was created. */
  madeFrom: PackageItem | null = null;
  /** Applies the layout's values for the parent's current page; null if no value depends on the page. */
  paged: PagedValues | null = null;
  /**
   * Edge or centre of the parent from which the object keeps its distance when the parent is resized. Null: the left or
   * upper edge. "both" stretches the object.
   */
  pinX: 'center' | 'right' | 'both' | null = null;
  pinY: 'middle' | 'bottom' | 'both' | 'camera' | null = null;

  private wanted = true;
  private onPage = true;
  private gone = false;

  /** The node that shows the object on the stage. Game code adds its own event listeners to it. */
  get displayObject(): DisplayNode {
    return this.node;
  }

  get disposed(): boolean {
    return this.gone;
  }

  /** Visibility set by code. The object can still be hidden on the parent's current page. */
  get visible(): boolean {
    return this.wanted;
  }
  set visible(value: boolean) {
    this.wanted = value;
    this.node.visible = value && this.onPage;
  }

  /** Visibility on the parent's current page, as set in the layout. */
  set shownByPage(value: boolean) {
    this.onPage = value;
    this.node.visible = value && this.wanted;
  }

  // All objects have `text`, `icon` and `color`, so that controllers can set them without knowing the class.
  get text(): string {
    return '';
  }
  set text(_value: string) {}

  /** Address of the picture that the object shows; empty for objects without one. */
  get icon(): string {
    return '';
  }
  set icon(_value: string) {}

  get color(): string {
    return '';
  }
  set color(_value: string) {}

  on(type: string, owner: object | null, fn: Listener): void {
    this.node.on(type, owner, fn);
  }

  off(type: string, owner: object | null, fn: Listener): void {
    this.node.off(type, owner, fn);
  }

  offAll(type?: string): void {
    this.node.offAll(type);
  }

  fire(type: string, arg?: unknown): void {
    this.node.fire(type, arg);
  }

  toStage(x: number, y: number, out: Xy): Xy {
    return this.node.toStage(x, y, out);
  }

  fromStage(x: number, y: number, out: Xy): Xy {
    return this.node.fromStage(x, y, out);
  }

  removeSelf(): void {
    this.parent?.remove(this);
  }

  /** Removes the object from its parent for good and stops its tweens. A second call does nothing. */
  dispose(): void {
    if (this.gone) return;
    this.gone = true;
    Tween.clearAll(this);
    this.removeSelf();
    this.node.destroy();
  }
}
