import type { Collider } from '../../../../collision';
import { Tween, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { CacheData } from '../../../data/cache-data';
import { MyS3D } from '../../../shared/my-s3d';
import { changePlayerMat, changeRivalMat } from '../../../shared/soldier-looks';
import { anySoldier } from '../../../shared/soldier-models';
import { ENEMY_TEAM } from '../../../shared/teams';
import { numberSize } from '../roles/number-size';
import { Figure, readSlot, type Slot, thingOf } from '../roles/slot-name';
import { TowerEnenyScript } from '../roles/tower-enemy-script';
import type { TowerMainRole } from '../roles/tower-main-role';
import { skinModel, TowerRoleScript } from '../roles/tower-role-script';
import { FIXED_PIECES } from '../scene/tower-content';
import { wear } from './tower-build-script';
import type { TowerTowerScript } from './tower-tower-script';

/** Ids of the floor's materials: normal, for the room under the finger, and for the other rooms during a drag. */
const FLOORS = [5605, 5607, 5606] as const;
/** An occupant with at least this x, relative to the room, leaves the middle free for the hero. */
const RIGHT = 0.3;
const FLAT = new Vec3(1, 0.01, 1);
/** Milliseconds in which the numbers change their size. */
const RESIZING = 150;

/** One storey of a tower, with the occupants that the hero meets there. */
export class TowerRoomScript extends W.BaseScript3D {
  /** Parent node of the room's three places for figures: left, middle and right. */
  hp_!: Node3D;
  /** Parent node of the room's visible parts. It is scaled up when the room is added during play. */
  base!: Node3D;
  /** Collider by which the room under the finger is found. */
  body: Collider | null = null;
  mesh_plane!: Node3D;
  /**
   * Nodes of the room's occupants, in the order in which the hero meets them. In his first room, the hero's own node is
   * in this list, too, even after he has left.
   */
  enemy_list: Node3D[] = [];
  /** True while the hero is in this room. */
  player_exist = false;
  tower_sc: TowerTowerScript | null = null;
  /** Marker node at which the room was built; null for a room that was added during play. */
  hp_room: Node3D | null = null;

  override onEnable(): void {
    const { owner } = this;
    this.base = owner.children[0];
    this.base.transform.localScale = Vec3.ONE;
    this.hp_ = W.TR3.Find(owner, 'hp_')!;
    this.mesh_plane = W.TR3.Find(owner, 'mesh_plane')!;
    this.body = this.phy0;
    if (this.body) this.body.enabled = true;
    this.refreshPlane(0);
  }

  override onDisable(): void {
    Tween.clearAll(this.owner);
    Tween.clearAll(this.base);
  }

  /** Sets the floor's material: 0 normal, 1 under the finger, 2 another room during a drag. */
  refreshPlane(look: number): void {
    wear(this.mesh_plane, FLOORS[look] ?? FLOORS[0]);
  }

  /** Grows the room from the ground, in `ms` milliseconds. */
  rise(ms: number): void {
    this.base.transform.localScale = FLAT;
    W.DTw.LScale(this.base, Vec3.ONE, ms);
  }

  /** Fills the room: each child node of the marker is a slot, whose name says what stands there. */
  async addModel(marker: Node3D | null, tower: TowerTowerScript): Promise<void> {
    this.tower_sc = tower;
    this.hp_room = marker;
    const { build } = MyS3D.tower!;
    const slots = (marker?.children ?? []).map(({ name }) => readSlot(name));
    const ids = slots.flatMap((slot) => (slot ? [FIXED_PIECES.holder, this.modelOf(slot)] : []));
    // Waits until all models are loaded: if an occupant were missing, the level might be impossible to win.
    await build.need(...ids);
    const pieces = await build.all(ids);
    slots.forEach((slot, i) => {
      if (!slot) return;
      const [holder, model] = pieces.splice(0, 2);
      if (holder && model) this.place(slot, this.hp_.children[i + 1], holder, model);
    });
    this.fitNumbers(0);
  }

  /** Changes the scale of the numbers in the room so that they fit. Called after a figure has come or gone. */
  fitNumbers(ms = RESIZING): void {
    const hero = this.player_exist ? MyS3D.tower?.role_sc : null;
    const others = this.enemy_list.map((holder) => holder.getComponent(TowerEnenyScript));
    const roles = [hero, ...others].flatMap((role) => (role?.tex_num.active ? role : []));
    const middle = this.sp3.transform.position.x;
    const numbers = roles.map(({ role, numberHeight, signs }) => ({
      x: role.transform.position.x - middle,
      height: numberHeight,
      signs,
    }));
    const size = numberSize(numbers);
    for (const role of roles) Tween.to(role, { numberSize: size }, ms);
  }

  readonly getRidByName = thingOf;

  /** World position at which the hero lands: the middle if it is free, else the left. */
  getPos(): Vec3 {
    const [left, middle] = this.hp_.children;
    const [first, second] = this.enemy_list;
    const isLeft = second || (first?.parent && first.parent.transform.localPositionX < RIGHT);
    return (isLeft ? left : middle).transform.position.clone();
  }

  /** The enemy, pickup, trap or chest that the hero meets next in this room. */
  getEnemy(): TowerMainRole | null {
    return this.enemy_list[0]?.getComponent(TowerEnenyScript) ?? null;
  }

  decEnemy(holder: Node3D): void {
    this.enemy_list = this.enemy_list.filter((other) => other !== holder);
    this.fitNumbers();
    this.tower_sc?.refreshTowerEnemy();
  }

  private modelOf({ figure, kind }: Slot): number {
    if (figure === Figure.Hero) return skinModel();
    if (figure === Figure.Thing) return this.getRidByName(kind);
    const { one_enemy_list } = MyS3D.tower!;
    if (CacheData.getTowerGrade() <= 1) return one_enemy_list[W.Ran.int(one_enemy_list.length - 1, 0)];
    return anySoldier();
  }

  private place({ figure, value }: Slot, anchor: Node3D, holder: Node3D, model: Node3D): void {
    const mode = MyS3D.tower!;
    W.Comp.destroy(holder);
    this.enemy_list.push(holder);
    let role: TowerMainRole;
    if (figure === Figure.Hero) {
      // The hero's node begins as a child of the scene. It becomes a child of each room into which he is dropped.
      MyS3D.main?.scene3D.addChild(holder);
      W.TR3.SetTR(holder, { wp: this.hp_.children[1].transform.position, le: 0 });
      role = mode.role_sc = W.Comp.auto(holder, TowerRoleScript, true);
      mode.role = holder;
    } else {
      W.TR3.addChild(anchor, holder);
      mode.mArmy.addRoleV2(ENEMY_TEAM, holder);
      role = W.Comp.auto(holder, TowerEnenyScript, true);
    }
    W.TR3.addChild(holder.children[figure], model);
    model.active = true;
    role.init(model, figure, this, value);
    if (figure === Figure.Hero) changePlayerMat(model);
    else changeRivalMat(model, skinModel());
  }
}
