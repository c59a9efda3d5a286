import { DisplayNode, NodeScript } from '../../display';
import { Tween, Vec2, Vec3 } from '../../engine';
import type { Node3D } from '../../scene3d';
import { type HudStep, playSteps } from './hud-steps';

export interface HudItemRecord {
  ft?: boolean;
  n?: string;
  oy?: number;
}

/** A small 2D thing that stays over a 3D node. */
export class HudItem extends NodeScript {
  static readonly _n: string = 'HudItem';

  /** Follows its target; else it stays over the place where it was shown. */
  ft = false;
  /** Height above the target's origin. */
  oy = 0;
  /** Key of its prefab. */
  n = '';
  /** Its target while it is shown. */
  cf: Node3D | null = null;
  /** Where on the stage, and where in the world, it was shown. */
  readonly anchor = new Vec2();
  readonly wpos = new Vec3();
  /** Goes with the target; the item's own node moves in it. */
  readonly holder = new DisplayNode();
  /** Set by the manager: takes the item back. */
  release: (item: HudItem) => void = () => {};
  private record: HudItemRecord = {};
  /** The node's size and alpha before its first movement. */
  private look: Pick<DisplayNode, 'scaleX' | 'scaleY' | 'alpha'> | null = null;

  get tname(): string {
    return (this.constructor as typeof HudItem)._n;
  }

  /** Plays short movements on an item's node. */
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

  /** As its file has it, wherever its last movements left it. */
  begin(): void {
    const { owner } = this;
    Tween.clearAll(owner);
    this.ft = this.record.ft ?? false;
    this.look ??= { scaleX: owner.scaleX, scaleY: owner.scaleY, alpha: owner.alpha };
    Object.assign(owner, this.look, { x: 0, y: 0 });
    this.holder.addChild(owner);
  }

  /** Everything about it is set. */
  onShow(): void {}
  /** Once in each frame while it is shown. */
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
