import type { DisplayNode } from '../display';
import { Tween, type Xy } from '../engine';
import { ObjectGeometry } from './object-geometry';
import type { PackageItem } from './package-item';
import type { PagedValues } from './paged-values';
import type { UIComponent } from './ui-component';

type Listener = (arg?: never) => void;

/** Anything in a layout: a button, a picture, a label, with one node on the stage. */
export class UIObject extends ObjectGeometry {
  name = '';
  parent: UIComponent | null = null;
  /** An item of a package. */
  madeFrom: PackageItem | null = null;
  /** What the pages of the parent's controllers change here. */
  paged: PagedValues | null = null;
  /** What holds when the parent's size changes; without it the left top corner. */
  pinX: 'center' | 'right' | 'both' | null = null;
  pinY: 'middle' | 'bottom' | 'both' | 'camera' | null = null;

  private wanted = true;
  private onPage = true;
  private gone = false;

  /** The node on the stage, for its draw order and for events with names of one's own. */
  get displayObject(): DisplayNode {
    return this.node;
  }

  get disposed(): boolean {
    return this.gone;
  }

  /** What code wants; a controller's page can hide the object all the same. */
  get visible(): boolean {
    return this.wanted;
  }
  set visible(value: boolean) {
    this.wanted = value;
    this.node.visible = value && this.onPage;
  }

  /** Set by the pages of the parent's controllers. */
  set shownByPage(value: boolean) {
    this.onPage = value;
    this.node.visible = value && this.wanted;
  }

  // Every object answers these three, so that pages and labels need not know its kind.
  get text(): string {
    return '';
  }
  set text(_value: string) {}

  /** Address of a picture. */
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

  /** Takes it off its parent for good, and ends the tweens that move it. A second call does nothing. */
  dispose(): void {
    if (this.gone) return;
    this.gone = true;
    Tween.clearAll(this);
    this.removeSelf();
    this.node.destroy();
  }
}
