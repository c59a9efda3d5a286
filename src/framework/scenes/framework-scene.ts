import { worldOf } from '../../collision';
import { clock } from '../../engine';
import {
  type FileContext,
  type LayerTable,
  type Node3D,
  type NodeProps,
  Scene3D,
  type SceneProps,
  type Texture,
} from '../../scene3d';
import { CoroutineScript } from '../coroutines/coroutine-script';
import { FrameMeter } from '../frame/frame-meter';
import { type Placement, place } from '../nodes/placing';
import { readCategoryTable } from '../physics/category-table';
import { type LayerRules, readLayerTable } from '../physics/layer-table';
import { PoolStore } from '../pools/pool-store';
import { RoadCharacter } from '../roads/road-character';
import { RoadManager } from '../roads/road-manager';

/** The game's 3D scene: updates its parts in a fixed order, and reads the collision layers of the scene file. */
export class FrameworkScene extends Scene3D implements Partial<LayerRules> {
  /** Advances the scene's time by the same step in every frame. */
  is_fix_time = true;
  /** Turns off the collisions of this scene. */
  skip_phy = false;
  /** Updates nothing but the collisions. */
  is_phy_only = false;
  /** Texture for the scene's reflections, and their intensity. Not rendered, but kept for code outside the game. */
  reflection: Texture | null = null;
  reflectionIntensity = 1;
  /** True if the scene has collision layers of its own. */
  phy_cm = false;
  /** The roads of this scene. */
  readonly mm = new RoadManager();
  declare phy_li?: LayerRules['phy_li'];
  declare phy_g?: LayerRules['phy_g'];
  declare phy_m?: LayerRules['phy_m'];
  declare phy_n?: LayerRules['phy_n'];
  declare phy_ln?: LayerRules['phy_ln'];
  declare phy_lm?: LayerRules['phy_lm'];

  constructor() {
    super();
    this._initIS();
    this.onInit();
  }

  // Hooks for subclasses: after the scene is created, after each update, before the scene is destroyed.
  protected onInit(): void {}
  protected onUpdated(): void {}
  protected onDestroy(): void {}
  // Hooks for render data in subclasses: after the scene's creation, after each update, before its destruction.
  protected _initIS(): void {}
  protected _updateIS(): void {}
  protected _destroyIS(): void {}

  override readProps(props: NodeProps & Partial<SceneProps>, file: FileContext): void {
    super.readProps(props, file);
    if (props.plm) this.parsePlm(props.plm);
  }

  /** Adds a node to the scene. A `RoadCharacter` on the node can then find the roads of the scene. */
  addNode(node: Node3D, values?: Placement): void {
    node.getComponent(RoadCharacter)?.bindMM(this.mm);
    this.addChild(node);
    if (values) place(node, values);
  }

  /** Destroys the scene. Removes nodes that come from pools first, so that they can be reused. */
  override destroy(): void {
    if (!this.destroyed) {
      this.onDestroy();
      this._destroyIS();
      for (const child of [...this.children]) if (PoolStore.isPooled(child)) child.removeSelf();
      this.mm.destroy();
    }
    super.destroy();
  }

  /** Type of fog. 0: none, 1: linear over `fogRange`, 2: exponential, 3: exponential squared. */
  get fog_mode(): number {
    return this.fog ? this.fogCurve : 0;
  }
  set fog_mode(mode: number | boolean) {
    this.fog = Boolean(mode);
    this.fogCurve = Number(mode) || 1;
  }
  get fog_den(): number {
    return this.fogDensity;
  }
  set fog_den(density: number) {
    this.fogDensity = density;
  }

  parsePlm(table: LayerTable): void {
    Object.assign(this, readLayerTable(table));
    this.phy_cm = true;
  }

  /** Reads the scene's collision layers from a category and a mask for each. If any is missing, there are no layers. */
  parseCatMask(record: Record<string, number>): void {
    const rules = readCategoryTable(record);
    Object.assign(this, rules);
    this.phy_cm = rules.phy_lm.length > 0;
  }

  /** Runs one frame. Contact events are sent before the scripts update, animators run after the scripts. */
  update(): void {
    FrameMeter.pushFPS();
    const seconds = 0.001 * (this.is_fix_time ? FrameMeter.fix_d : FrameMeter.delta);
    if (this.is_phy_only) {
      this.stepCollisions();
      return;
    }
    PoolStore.trimFrame();
    this.time += seconds;
    this.stepCollisions();
    this.runScripts();
    CoroutineScript.runAll(this);
    this.runAnimators(0.001 * clock.delta);
    this.runLateScripts();
    this._updateIS();
    this.onUpdated();
  }

  private stepCollisions(): void {
    if (clock.scale <= 0 || this.skip_phy) return;
    const world = worldOf(this);
    const start = clock.wallClock();
    world.follow();
    const followed = clock.wallClock();
    world.meet();
    const met = clock.wallClock();
    world.deliver();
    FrameMeter._cost_phy_tr = followed - start;
    FrameMeter._cost_phy_sim = met - followed;
    FrameMeter._cost_phy_up = clock.wallClock() - met;
  }
}
