import { DisplayNode, type Prefab2D, stage, TextNode } from '../../display';
import { classes, clock, Tween, Vec3 } from '../../engine';
import { Camera, Component, type ComponentRecord, type FileContext, type Node3D } from '../../scene3d';
import { worldToStage } from '../nodes/screen-points';
import { HpBarItem } from './hp-bar-item';
import { HudItem } from './hud-item';
import { HudLabelItem } from './hud-label-item';

interface HudRecord extends ComponentRecord {
  /** Key (`k`) of each prefab, number of items created in advance (`c`), and path as written in the scene file. */
  prefabs: { k: string; c?: number; url: string }[];
}

type ItemClass = new () => HudItem;

/** Draw order: above the 3D scene, below the screens. */
const ORDER = -1;
const MADE_AHEAD = 20;
const BASES = [HudLabelItem, HpBarItem];

/** Shows bars, labels and short texts over the nodes of a scene. */
export class HudManager extends Component {
  static readonly _n = 'HudManager';
  static filesOf = ({ prefabs }: HudRecord): string[] => prefabs.map(({ url }) => url);
  /** The manager that was enabled last. */
  static cur: HudManager | null = null;
  /** Names under which the game's own item classes are registered. */
  static readonly _subs = new Set<string>();

  readonly root = new DisplayNode();
  readonly _layers = new Map<string, DisplayNode>();
  readonly _free = new Map<string, HudItem[]>();
  /** Visible items by the node over which they are shown. */
  readonly _act = new Map<Node3D, Set<HudItem>>();
  cam: Camera | null = null;
  private readonly prefabs = new Map<string, Prefab2D>();

  /**
   * Registers the game's own item classes, by prefab key. In that prefab, a subclass of `HudLabelItem` or `HpBarItem`
   * replaces its base class, any other class replaces both. Stops at the first class that isn't a `HudItem`.
   */
  static __i(types: Record<string, ItemClass> = {}): void {
    for (const [key, type] of Object.entries(types)) {
      if (!(type.prototype instanceof HudItem)) return;
      const base = BASES.find((one) => type.prototype instanceof one);
      for (const { _n } of base ? [base] : BASES) {
        const name = `${_n}_${key}`;
        classes.register(name, type);
        HudManager._subs.add(name);
      }
    }
  }

  /** Moves the items' 2D layer into `parent2D` and the manager's own node into `parent3D`. */
  static attachTo(parent2D: DisplayNode, parent3D: Node3D): void {
    const { cur } = HudManager;
    if (!cur) return;
    parent3D.addChild(cur.owner);
    // Has to come last: when the manager changes scenes, it puts its layer back on the stage.
    parent2D.addChild(cur.root);
  }

  /**
   * Shows an item of the prefab `key` at the height `oy` above a 3D node's origin; null if there is no such prefab.
   * `value` replaces the text of a label that has one. `fields` are assigned to the item.
   */
  static show(target: Node3D, key: string, oy = 0, value?: unknown, fields: object = {}): HudItem | null {
    const { cur } = HudManager;
    const item = cur?._get(key);
    if (!cur || !item) return null;
    const shown = cur._act.get(target) ?? new Set();
    cur._act.set(target, shown.add(item));
    item.begin();
    item.cf = target;
    item.oy = oy;
    cur._layers.get(key)!.addChild(item.holder);
    const { owner } = item;
    const isGiven = value !== undefined && value !== null;
    if (isGiven && owner instanceof TextNode && owner.text) owner.text = String(value);
    above(target, oy).cloneTo(item.wpos);
    cur.put(item);
    item.anchor.setValue(item.holder.x, item.holder.y);
    Object.assign(item, fields);
    item.onShow();
    return item;
  }

  /** Hides the items of a node: all, or only those of one prefab key. */
  static hideFor(target: Node3D, key?: string): void {
    for (const item of HudManager.cur?._act.get(target) ?? []) {
      if (key === undefined || item.n === key) item.toPool();
    }
  }

  static clear(): void {
    const { cur } = HudManager;
    if (!cur) return;
    cur.takeAll();
    cur.root.removeSelf();
    cur.owner.removeSelf();
  }

  override _parse({ prefabs }: HudRecord, file?: FileContext): void {
    for (const { k, c = MADE_AHEAD, url } of prefabs) {
      const prefab = file?.resource(url) as Prefab2D | null | undefined;
      if (prefab) this.addPrefab(k, prefab, c);
    }
  }

  override _cloneTo(other: HudManager): void {
    for (const [key, prefab] of this.prefabs) other.addPrefab(key, prefab);
  }

  override onEnable(): void {
    HudManager.cur = this;
    const cameras = this.owner.scene?.children.filter((node): node is Camera => node instanceof Camera);
    this.cam = cameras?.[0] ?? null;
    this.root.name = HudManager._n;
    this.root.order = ORDER;
    if (!this.root.parent) stage.addChild(this.root);
  }
  override onDisable(): void {
    this.takeAll();
    this.root.removeSelf();
  }
  override onDestroy(): void {
    this.root.destroy();
    if (HudManager.cur === this) HudManager.cur = null;
  }

  /** Places the items at the end of the update, when nodes and camera have their final positions. */
  override onUpdate(): void {
    if (this._act.size > 0) clock.later(this, this.placeAll);
  }

  addPrefab(key: string, prefab: Prefab2D, madeAhead = 0): void {
    const layer = new DisplayNode();
    layer.name = key;
    this._layers.set(key, this.root.addChild(layer));
    this.prefabs.set(key, prefab);
    this._free.set(
      key,
      Array.from({ length: madeAhead }, () => this.make(key)),
    );
  }

  _get(key: string): HudItem | null {
    return this.prefabs.has(key) ? (this._free.get(key)!.pop() ?? this.make(key)) : null;
  }

  _release(item: HudItem, target = item.cf): void {
    const shown = target && this._act.get(target);
    if (!shown?.delete(item)) return;
    if (shown.size === 0) this._act.delete(target!);
    item.R();
    Tween.clearAll(item.owner);
    item.holder.removeSelf();
    this._free.get(item.n)!.push(item);
  }

  private make(key: string): HudItem {
    const names = new Map(BASES.map(({ _n }) => [_n, `${_n}_${key}`]));
    for (const [base, own] of names) if (!HudManager._subs.has(own)) names.delete(base);
    const node = this.prefabs.get(key)!.create(names);
    const item = node.scripts.find((script): script is HudItem => script instanceof HudItem);
    const made = item ?? node.addScript(HudItem);
    made.n = key;
    made.release = (one) => this._release(one);
    return made;
  }

  private takeAll(): void {
    for (const shown of [...this._act.values()]) for (const item of [...shown]) this._release(item);
  }

  private placeAll(): void {
    for (const [target, shown] of this._act) {
      for (const item of shown) {
        if (target.destroyed) this._release(item, target);
        else {
          item.step();
          this.put(item);
        }
      }
    }
  }

  private put({ ft, cf, oy, wpos, holder }: HudItem): void {
    if (!this.cam || !cf) return;
    worldToStage(this.cam, ft ? above(cf, oy) : wpos, seen);
    holder.x = seen.x;
    holder.y = seen.y;
    // Hides the item while it is behind the camera.
    holder.visible = seen.z < 0;
  }
}

function above({ transform }: Node3D, height: number): Vec3 {
  transform.position.cloneTo(place);
  place.y += height;
  return place;
}

const place = new Vec3();
const seen = new Vec3();

classes.register(HudManager._n, HudManager);
