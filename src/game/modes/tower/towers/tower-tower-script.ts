import { Tween } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { MyS3D } from '../../../shared/my-s3d';
import { FIXED_PIECES } from '../scene/tower-content';
import { TowerBuildScript } from './tower-build-script';
import { TowerRoomScript } from './tower-room-script';

const STOREY = 0.625;
/** Milliseconds in which the roof and the rooms move to their new heights. */
const RESTACK = 300;
/** A room below this height has just been added; it rises from the height `RISE_FROM`. */
const ADDED = 0.1;
const RISE_FROM = STOREY / 2;
/** Milliseconds for which drags are blocked while the camera moves to the next two towers. */
const MOVE_ON = 1000;

/** A tower: a roof, and below it the rooms from the top down. */
export class TowerTowerScript extends W.BaseScript3D {
  /** Index of the tower; 0 if it belongs to the player. */
  item_id = 0;
  /** Parent node of the roof and the rooms. */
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

  /** Builds the roof, and at each marker a room with its occupants. */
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

  /** Stacks the roof and the rooms on top of one another. With `animate`, they move to their new heights. */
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

  /** Gives the tower to the player if no occupant is left in its rooms. */
  refreshTowerEnemy(): void {
    const mode = MyS3D.tower;
    if (!mode || this.rooms.some(({ enemy_list }) => enemy_list.length > 0)) return;
    mode.new_add_tower?.closeRoomCol();
    mode.new_add_tower = this;
    this.refreshItemId();
  }

  /** Disables the rooms' colliders: the hero can't be dropped into this tower any more. */
  closeRoomCol(): void {
    for (const { body } of this.rooms) if (body) body.enabled = false;
  }

  /** Removes the rooms that the hero has left empty. */
  decrefreshTower(): void {
    for (const { sp3, player_exist, enemy_list } of this.rooms)
      if (!player_exist && enemy_list.length === 0) W.Mem.rec(sp3, { self: true, rcom: true });
    this.setAraeY(true);
  }

  /** Adds an empty room at the foot of the tower. */
  addrefreshTower(): void {
    MyS3D.tower?.build.G(FIXED_PIECES.room, (room) => {
      if (!room) return;
      void this.takeIn(room).addModel(null, this);
      this.setAraeY(true);
    });
  }

  /** Gives the tower the player's colours. The camera moves to the next towers, unless this was the last one. */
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
