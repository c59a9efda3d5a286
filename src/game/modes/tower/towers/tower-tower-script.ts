import { Tween } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { MyS3D } from '../../../shared/my-s3d';
import { FIXED_PIECES } from '../scene/tower-content';
import { TowerBuildScript } from './tower-build-script';
import { TowerRoomScript } from './tower-room-script';

const STOREY = 0.625;
/** Milliseconds in which a tower grows or sinks together. */
const RESTACK = 300;
/** Who stands lower than this has just been added; it comes out of the ground from here. */
const ADDED = 0.1;
const RISE_FROM = STOREY / 2;
/** Milliseconds in which the view goes over to the next two towers, and how long drags wait for it. */
const MOVE_ON = 1000;

/** A tower: its roof, and below it the rooms from the top down. */
export class TowerTowerScript extends W.BaseScript3D {
  /** Number of an enemy tower; 0 when it is the player's. */
  item_id = 0;
  /** Holds roof and rooms. */
  hp_area!: Node3D;

  override onEnable(): void {
    this.hp_area = this.owner.getChildByName('hp_area')!;
  }

  init(number: number): void {
    this.item_id = number;
  }

  get rooms(): TowerRoomScript[] {
    return this.hp_area.children
      .map((node) => node.getComponent(TowerRoomScript))
      .filter((room) => room !== null);
  }

  /** Puts up the roof and a room for each marker, with all who stand there. */
  async raise(markers: readonly Node3D[]): Promise<void> {
    const { build } = MyS3D.tower!;
    const [roof, ...rooms] = await build.all([FIXED_PIECES.roof, ...markers.map(() => FIXED_PIECES.room)]);
    if (!roof) return;
    W.TR3.addChild(this.hp_area, roof);
    W.Comp.auto(roof, TowerBuildScript, true).refreshBuild(this.item_id);
    const scripts = rooms.map((room) => room && this.takeIn(room));
    this.setAraeY();
    await Promise.all(scripts.map((room, i) => room?.addModel(markers[i], this)));
  }

  /** Puts roof and rooms on one another. */
  setAraeY(animate = false): void {
    const { children } = this.hp_area;
    if (animate) MyS3D.tower?.holdDrags(RESTACK);
    children.forEach((child, i) => {
      const { transform } = child;
      const height = STOREY * (children.length - i);
      Tween.clearAll(child);
      if (!animate) {
        transform.localPositionY = height;
        return;
      }
      if (transform.localPositionY < ADDED) {
        transform.localPositionY = RISE_FROM;
        child.getComponent(TowerRoomScript)?.rise(RESTACK);
      }
      Tween.to(child, { localPositionY: height }, RESTACK);
    });
  }

  /** The player takes a tower in which nobody is left. */
  refreshTowerEnemy(): void {
    const mode = MyS3D.tower;
    if (!mode || this.rooms.some(({ enemy_list }) => enemy_list.length > 0)) return;
    mode.new_add_tower?.closeRoomCol();
    mode.new_add_tower = this;
    this.refreshItemId();
  }

  /** The hero comes back to none of its rooms. */
  closeRoomCol(): void {
    for (const { body } of this.rooms) if (body) body.enabled = false;
  }

  /** Rooms that the hero has left empty go. */
  decrefreshTower(): void {
    for (const { sp3, player_exist, enemy_list } of this.rooms)
      if (!player_exist && enemy_list.length === 0) W.Mem.rec(sp3, { self: true, rcom: true });
    this.setAraeY(true);
  }

  /** An empty room comes up at the foot. */
  addrefreshTower(): void {
    MyS3D.tower?.build.G(FIXED_PIECES.room, (room) => {
      if (!room) return;
      void this.takeIn(room).addModel(null, this);
      this.setAraeY(true);
    });
  }

  /** Shows the player's colours; the view moves on, unless it was the last tower. */
  refreshItemId(): void {
    const mode = MyS3D.tower;
    if (mode && this.item_id < mode.tower_list.length - 1) {
      mode.showVrturCamera(this.item_id);
      mode.holdDrags(MOVE_ON);
    }
    this.item_id = 0;
    const roof = this.hp_area.getChildByName('build')?.getComponent(TowerBuildScript);
    roof?.refreshBuild(0);
    roof?.cheer();
  }

  private takeIn(room: Node3D): TowerRoomScript {
    W.Comp.destroy(room);
    W.TR3.addChild(this.hp_area, room);
    return W.Comp.auto(room, TowerRoomScript, true);
  }
}
