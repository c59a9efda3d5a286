import { castAll, type Hit, worldOf } from '../../collision';
import { classes, type Quat, Vec3 } from '../../engine';
import { Component, type Node3D } from '../../scene3d';
import { EventBus, EventId } from '../events/event-bus';
import { findComponentAbove } from '../nodes/node-search';
import type { RoadManager } from './road-manager';
import { RoadPlace } from './road-place';
import { RoadSegment } from './road-segment';
import { RoadSurface } from './road-surface';

/** The ray that looks for the road begins `ABOVE` over the character's position and is `REACH` long. */
const ABOVE = 0.1;
const REACH = 0.4;

/** Finds the road under its node, and turns the node in the direction of the road. */
export class RoadCharacter extends Component {
  static readonly _n = 'RoadCharacter';

  rb!: Node3D;
  readonly last_pos = new Vec3();
  /** The character's movement since the last frame. */
  readonly tpos = new Vec3();
  private mm: RoadManager | null = null;
  private readonly place = new RoadPlace();
  private readonly hits: Hit[] = [];

  override onAwake(): void {
    this.rb = this.owner;
  }
  override onEnable(): void {
    EventBus.BroadCast(EventId.CHAR_LI, this.owner);
  }
  override onDisable(): void {
    EventBus.BroadCast(EventId.CHAR_LO, this.owner);
  }

  bindMM(manager: RoadManager): void {
    this.mm = manager;
  }
  changeRoad(road: Node3D): void {
    this.mm?.changeRoad(this.rb, road);
  }

  override onUpdate(): void {
    const { position } = this.rb.transform;
    Vec3.subtract(position, this.last_pos, this.tpos);
    if (Vec3.isZero(this.tpos, true)) return;
    this.findRoad(position);
    position.cloneTo(this.last_pos);
    const length = this.gRoLen();
    if (length !== null && this.gRoTR(length, this.place)) this.rb.transform.rotation = this.place.wq;
  }

  // The functions below describe the road under the character. Without a road manager, they return -1, null or false.

  gRoFw(out: Vec3): Vec3 | null {
    return this.mm?.gFw(this.rb, out) ?? null;
  }
  gRoUp(out: Vec3): Vec3 | null {
    return this.mm?.gUp(this.rb, out) ?? null;
  }
  gRoW(): number | null {
    return this.mm ? this.mm.gW(this.rb) : -1;
  }
  gRoCD(): number | null {
    return this.mm ? this.mm.gCD(this.rb) : -1;
  }
  gRoWQ(out: Quat, point?: Vec3): Quat | null {
    return this.mm?.gWQ(this.rb, out, point) ?? null;
  }
  gRoLen(): number | null {
    return this.mm ? this.mm.gLen(this.rb) : -1;
  }
  gRoTR(length: number, out: RoadPlace, side = 0): boolean {
    return this.mm?.gTR(this.rb, length, out, side) ?? false;
  }

  /** Assigns the character to the road below, found by a ray. Ignores colliders without a `RoadSurface`. */
  private findRoad(position: Vec3): void {
    const { scene } = this.owner;
    if (!this.mm || !scene) return;
    from.setValue(position.x, position.y + ABOVE, position.z);
    to.setValue(position.x, from.y - REACH, position.z);
    castAll(worldOf(scene), way, this.hits);
    for (const { collider } of this.hits) {
      if (!collider?.owner.getComponent(RoadSurface)) continue;
      const road = findComponentAbove(collider.owner, RoadSegment);
      if (road) this.changeRoad(road.owner);
      return;
    }
  }
}

const from = new Vec3();
const to = new Vec3();
const way = { from, to };

classes.register(RoadCharacter._n, RoadCharacter);
