import { worldOf } from '../../collision';
import { clock } from '../../engine';
import {
  type FileContext,
  type LayerTable,
  type Node3D,
  type NodeProps,
  Scene3D,
  type SceneProps,
} from '../../scene3d';
import { CoroutineScript } from '../coroutines/coroutine-script';
import { FrameMeter } from '../frame/frame-meter';
import { type Placement, place } from '../nodes/placing';
import { InstancePools } from '../pools/instance-pools';
import { RoadManager } from '../roads/road-manager';
import { type LayerRules, readLayerTable } from './layer-table';

/** The game's 3D scene: its frame in the fixed order, and the collision layers of its file. */
export class FrameworkScene extends Scene3D implements Partial<LayerRules> {
  /** Scene time and collisions take the same step for every drawn frame, whatever the frame really took. */
  is_fix_time = true;
  /** Stops the collisions of this scene. */
  skip_phy = false;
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

  override readProps(props: NodeProps & Partial<SceneProps>, file: FileContext): void {
    super.readProps(props, file);
    if (props.plm) this.parsePlm(props.plm);
  }

  addNode(node: Node3D, values?: Placement): void {
    this.addChild(node);
    if (values) place(node, values);
  }

  /** Borrowed nodes belong to their pools: they only leave. */
  override destroy(): void {
    if (!this.destroyed) {
      for (const child of [...this.children]) if (InstancePools.isPooled(child)) child.removeSelf();
      this.mm.destroy();
    }
    super.destroy();
  }

  /** 1 with fog, 0 without. */
  get fog_mode(): number {
    return Number(this.fog);
  }
  set fog_mode(mode: number | boolean) {
    this.fog = Boolean(mode);
  }

  parsePlm(table: LayerTable): void {
    Object.assign(this, readLayerTable(table));
    this.phy_cm = true;
  }

  /** One frame: contacts are told before the behaviours update, animators move after them. */
  update(): void {
    FrameMeter.pushFPS();
    const seconds = 0.001 * (this.is_fix_time ? FrameMeter.fix_d : FrameMeter.delta);
    InstancePools.trimFrame();
    this.time += seconds;
    if (clock.scale > 0 && !this.skip_phy) this.stepCollisions();
    this.runScripts();
    CoroutineScript.runAll(this);
    this.runAnimators(0.001 * clock.delta);
    this.runLateScripts();
  }

  private stepCollisions(): void {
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
