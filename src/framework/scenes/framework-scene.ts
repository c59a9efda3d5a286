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

/** The game's 3D scene: its frame in the fixed order, and the collision layers of its file. */
export class FrameworkScene extends Scene3D implements Partial<LayerRules> {
  /** Scene time takes the same step for every drawn frame, whatever the frame really took. */
  is_fix_time = true;
  /** Stops the collisions of this scene. */
  skip_phy = false;
  /** Stops all but the collisions. */
  is_phy_only = false;
  /** What things mirror, and how strongly: kept for programs that show it. */
  reflection: Texture | null = null;
  reflectionIntensity = 1;
  /** A layer table is in force. */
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

  // For subclasses: the scene is made, an update is over, it is about to go.
  protected onInit(): void {}
  protected onUpdated(): void {}
  protected onDestroy(): void {}
  // The same for what the drawing keeps of a scene.
  protected _initIS(): void {}
  protected _updateIS(): void {}
  protected _destroyIS(): void {}

  override readProps(props: NodeProps & Partial<SceneProps>, file: FileContext): void {
    super.readProps(props, file);
    if (props.plm) this.parsePlm(props.plm);
  }

  /** A character that follows roads gets to know those of this scene. */
  addNode(node: Node3D, values?: Placement): void {
    node.getComponent(RoadCharacter)?.bindMM(this.mm);
    this.addChild(node);
    if (values) place(node, values);
  }

  /** Borrowed nodes belong to their pools: they only leave. */
  override destroy(): void {
    if (!this.destroyed) {
      this.onDestroy();
      this._destroyIS();
      for (const child of [...this.children]) if (PoolStore.isPooled(child)) child.removeSelf();
      this.mm.destroy();
    }
    super.destroy();
  }

  /** 0 without fog; 1 thickens evenly over its range, 2 by density, 3 by the square of density. */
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

  /** The same from a record of categories and masks; without any layer when these don't belong together. */
  parseCatMask(record: Record<string, number>): void {
    const rules = readCategoryTable(record);
    Object.assign(this, rules);
    this.phy_cm = rules.phy_lm.length > 0;
  }

  /** One frame: contacts are told before the behaviours update, animators move after them. */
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
