import { DisplayNode, NodeScript } from '../../display';
import { Tween, Vec2, Vec3 } from '../../engine';
import type { Node3D } from '../../scene3d';
import { type HudStep, playSteps } from './hud-steps';

export interface HudItemRecord {
  ft?: boolean;
  n?: string;
  oy?: number;
}

/** A small 2D element shown over a 3D node, such as a health bar. */
export class HudItem extends NodeScript {
  static readonly _n: string = 'HudItem';

  /** If true, the item follows its 3D node; if false, it stays at the world position where it appeared. */
  ft = false;
  /** Height of the item above the origin of its 3D node, in world units. */
  oy = 0;
  /** Key of the prefab from which the item was made. */
  n = '';
  /** Node over which the item is shown; null in the pool. */
  cf: Node3D | null = null;
  /** Position at which the item was shown, on the stage and in the world. */
  readonly anchor = new Vec2();
  readonly wpos = new Vec3();
  /** Parent of the item's node, placed over the 3D node. Animations move the item's node inside this holder. */
  readonly holder = new DisplayNode();
  /** Returns the item to its pool; set by `HudManager`. */
  release: (item: HudItem) => void = () => {};
  private record: HudItemRecord = {};
  /** Scale and opacity of the node in its prefab, restored each time the item is shown. */
  private look: Pick<DisplayNode, 'scaleX' | 'scaleY' | 'alpha'> | null = null;

  get tname(): string {
    return (this.constructor as typeof HudItem)._n;
  }

  /** Plays animation steps on the node of an item. */
  static play(node: DisplayNode, steps: readonly HudStep[]): void {
    const item = node.scripts.find((script): script is HudItem => script instanceof HudItem);
    playSteps(node, steps, () => item?.toPool());
  }

  override _parse(record: HudItemRecord): void {
    this.record = record;
    this.ft = record.ft ?? this.ft;
    this.n = record.n ?? this.n;
    this.oy = record.oy ?? this.oy;
  }

  /** Resets the item to its prefab's look and settings before it is shown again. */
  begin(): void {
    const { owner } = this;
    Tween.clearAll(owner);
    this.ft = this.record.ft ?? false;
    this.look ??= { scaleX: owner.scaleX, scaleY: owner.scaleY, alpha: owner.alpha };
    Object.assign(owner, this.look, { x: 0, y: 0 });
    this.holder.addChild(owner);
  }

  /** Called when the item is shown, after all its fields are set. */
  onShow(): void {}
  /** Called in each frame while the item is shown. */
  step(): void {}

  toPool(): void {
    this.release(this);
  }
  setF(name: string, value: unknown): void {
    Reflect.set(this, name, value);
  }
  R(): void {
    this.cf = null;
    this.oy = 0;
  }
}
