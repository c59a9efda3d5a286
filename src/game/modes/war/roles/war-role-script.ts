import type { Hit } from '../../../../collision';
import { Vec3, Vec4 } from '../../../../engine';
import * as W from '../../../../framework';
import { MeshRenderer, type Node3D } from '../../../../scene3d';
import type { WarTemp } from '../../../data/design-rows';
import type { BaseState } from '../../../shared/base-state';
import { GameData } from '../../../shared/game-data';
import { changePlayerMat } from '../../../shared/soldier-looks';
import { playEffect } from '../../effects';
import { yawTo } from '../../motion/movement';
import { WarChestScript } from '../rooms/war-chest-script';
import { WarDoorScript } from '../rooms/war-door-script';
import { WarPropScript } from '../rooms/war-prop-script';
import * as states from './hero-states';
import { directionOf, seenAs } from './sight';
import { WarEnemyScript } from './war-enemy-script';
import { TURN, WarFigure } from './war-figure';

const OWN_COLOR = new Vec4(1, 0.86, 0.2, 1);
const GAIN_EFFECT = 6102;
const BLOW_EFFECT = 6103;
/** Height above the floor at which the hit effect is shown, higher than the figures' heads. */
const BLOW_HEIGHT = 3;
/**
 * Length of the ray that the hero casts, from the floor in the middle of his room to a point above the next room's
 * floor.
 */
const REACH = Math.sqrt(37);
const DROP = 1.5;
const DROP_TIME = 483;
/** If a wall stops the hero, he turns towards it at once by this fraction of the angle. */
const STARTLED = 0.7;

/**
 * The hero: casts a ray in the direction of a swipe, runs to the next room and meets the enemy, chest or trap there.
 */
export class WarRoleScript extends WarFigure {
  override hp = 1;
  /** Hits of the last ray, nearest first. */
  readonly out_list: Hit[] = [];
  /** True if the last ray has hit anything. */
  isbool = false;
  /** Middle of the next room, and the point where the hero stops before the enemy, chest or trap in it. */
  end_pos: Vec3 | null = null;
  enemy_pos: Vec3 | null = null;
  /** Door to the next room, and what is in that room: an enemy, a chest, a trap or nothing. */
  door_script: WarDoorScript | null = null;
  enemy_script: WarEnemyScript | null = null;
  chest_script: WarChestScript | null = null;
  prop_script: WarPropScript | null = null;
  private readonly ray = { origin: new Vec3(), direction: new Vec3() };

  /** Node of the enemy, chest or trap in the next room. At most one of these three getters returns a node. */
  get target_enemy(): Node3D | null {
    return this.enemy_script?.owner ?? null;
  }
  get target_chest(): Node3D | null {
    return this.chest_script?.owner ?? null;
  }
  get target_prop(): Node3D | null {
    return this.prop_script?.owner ?? null;
  }

  override onEnable(): void {
    this.showNumber(false);
    this.enter(states.FSMWarRoleIdle);
  }

  init(model: Node3D, level: WarTemp): void {
    this.take(model);
    this.showShadow(true);
    this.mStateMachine.ChangeState(states.FSMWarRoleIdle.instance);
    this.initGate(level);
  }

  /** Shows the hero's number in a colour of its own, since it often hangs above another figure. */
  override refreshGateNumber(): void {
    super.refreshGateNumber();
    for (const plane of this.lb_list) {
      if (plane.active) plane.getComponent(MeshRenderer)?.material?.setVector('albedoColor', OWN_COLOR);
    }
  }

  /** Moves the hero one room in the direction of a swipe. `angle` is the swipe's angle in radians, 0 for ahead. */
  setDirection(angle: number): void {
    if (!this.isMoveRo()) return;
    const target = this.pos.children[directionOf(angle)].transform.position;
    this.rayCast(this.role.transform.position, target);
    if (this.isbool && (this.end_pos || this.enemy_pos)) this.goRun();
    else this.startBack(target);
  }

  rayCast(from: Vec3, to: Vec3): void {
    from.cloneTo(this.ray.origin);
    Vec3.subtract(to, from, this.ray.direction);
    this.isbool = W.IPhy.rayGM(this.ray, REACH, 'Ray', this.out_list);
    if (this.isbool) this.onCollide();
  }

  onCollide(): void {
    this.end_pos = this.enemy_pos = null;
    this.door_script = this.enemy_script = this.chest_script = this.prop_script = null;
    for (const { collider, point } of this.out_list) {
      const node = collider!.owner;
      switch (seenAs(node.name)) {
        case 'door':
          // A door without a room behind it leads outside and stays shut.
          if (this.out_list.length === 1) break;
          this.door_script = node.getComponent(WarDoorScript);
          this.door_script?.init(point);
          break;
        case 'room':
          this.end_pos = node.transform.position.clone();
          break;
        case 'enemy':
          this.enemy_script = node.getComponent(WarEnemyScript);
          break;
        case 'chest':
          this.chest_script = node.getComponent(WarChestScript);
          break;
        case 'prop':
          this.prop_script = node.getComponent(WarPropScript);
          break;
      }
    }
    const { position } = this.role.transform;
    const occupant = this.enemy_script ?? this.chest_script ?? this.prop_script;
    this.enemy_pos = occupant?.getNearPos(position)?.clone() ?? null;
  }

  /** True if the hero can react to a swipe. */
  isMoveRo(): boolean {
    return !this.isRun() && !this.isAttack() && !this.isWaitDead() && !this.isDead();
  }

  isStandby(): boolean {
    return this.isIn(states.FSMWarRoleStandby);
  }
  isRun(): boolean {
    return this.isIn(states.FSMWarRoleRun);
  }
  isAttack(): boolean {
    return this.isIn(states.FSMWarRoleAttack);
  }
  isWaitDead(): boolean {
    return this.isIn(states.FSMWarRoleWaitDead);
  }
  isDead(): boolean {
    return this.isIn(states.FSMWarRoleDead);
  }

  goStandby(): void {
    if (!this.isDead()) this.enter(states.FSMWarRoleStandby);
  }
  goRun(): void {
    if (!this.isDead() && !this.isAttack()) this.enter(states.FSMWarRoleRun);
  }
  goAttack(): void {
    if (!this.isDead()) this.enter(states.FSMWarRoleAttack);
  }
  goWaitDead(): void {
    this.enter(states.FSMWarRoleWaitDead);
  }
  goDead(): void {
    this.enter(states.FSMWarRoleDead);
  }
  goWin(): void {
    if (!this.isDead()) this.enter(states.FSMWarRoleWin);
  }

  override rotate(yaw: number, part = TURN): void {
    super.rotate(yaw, part);
  }

  DownAnim(): void {
    this.showShadow(false);
    this.drop(DROP, DROP_TIME, () => this.showShadow(true));
  }
  playSetEffect(): void {
    playEffect(GAIN_EFFECT, this.role.transform.position);
  }
  playAtkEffect({ x, z }: Vec3): void {
    playEffect(BLOW_EFFECT, new Vec3(x, BLOW_HEIGHT, z));
  }

  protected override get showsNumber(): boolean {
    return GameData.isShowHp && !this.isDead();
  }
  protected override wearSide(): void {
    changePlayerMat(this.owner);
  }

  /** Turns the hero towards a wall that stops him, and lets him flinch. */
  private startBack(target: Vec3): void {
    this.ry = yawTo(this.role.transform.position, target);
    this.rotate(this.ry, STARTLED);
    this.figure.start();
  }

  private isIn({ instance }: HeroState): boolean {
    return this.mStateMachine.isInState(instance);
  }
  private enter(state: HeroState): void {
    if (!this.isIn(state)) this.mStateMachine.ChangeState(state.instance);
  }
}

interface HeroState {
  instance: BaseState<WarRoleScript>;
}
