import { RigidBody } from '../../../../collision';
import { clock, Vec3, Vec4, type Xyz } from '../../../../engine';
import * as FGUI from '../../../../fgui';
import * as W from '../../../../framework';
import { Animator, Component, type Material, MeshRenderer, type Node3D } from '../../../../scene3d';
import type { RoleTemp } from '../../../data/design-rows';
import { NEAR } from '../../../data/soldier-types';
import type { BaseState } from '../../../shared/base-state';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { EDGES, lightUp } from '../../../shared/soldier-looks';
import { playEffect } from '../../effects';
import { FigureMotion } from '../../motion/figure-motion';
import { stepTo, turnTo } from '../../motion/movement';
import { shoot } from './bullets/shoot';
import { HpBanner } from './hp-banner';
import { FSMFinishAttack, FSMFinishIdle, FSMFinishReady, FSMFinishWalk } from './states/battle-states';
import { FSMRoleIdle } from './states/track-states';

/** Material of soldiers who died on the track. */
const FALLEN = 5101;
/** Milliseconds for which a figure lights up after a hit, and after the crowd has passed a gate. */
const FLASH = 80;
const GLOW = 160;
const WHITE = new Vec4(1, 1, 1, 1);

/** A soldier of either side: its figure, its strength and what it does in the battle at the finish. */
export abstract class RoleMain extends Component {
  /** 0 player, 1 enemies. */
  team_id = 0;
  /** Damage of a strike or a bullet. */
  pow = 10;
  now_hp = 20;
  max_hp = 20;
  /** Range of a melee attack, in units. */
  atk_dis = 3;
  /** Units per second. */
  speed = 0;
  readonly dead_pos = new Vec3();
  /** Wall-clock times of the death, of the last attack's start, and of its strike or shot. */
  dead_time0 = 0;
  ready_time = 0;
  attack_time = 0;
  role!: Node3D;
  /** The soldier's figure, a child of the `role` node. */
  model: Node3D | null = null;
  opponent: RoleMain | null = null;
  /** On the track: the soldier's place in the formation. In the battle: the position that he attacks. */
  target_pos: Vec3 | null = null;
  roleTemp: RoleTemp | null = null;
  hp_banner: HpBanner | null = null;
  body: RigidBody | null = null;
  anim: Animator | null = null;
  /** The figure's mesh renderer and its original materials. */
  mat_sp3: MeshRenderer | null = null;
  mat_list: Material[] = [];
  readonly mStateMachine = new W.StateMachine<RoleMain>(this);
  readonly figure = new FigureMotion();
  /** True if this soldier's death has decided the battle. The result follows when his body is removed. */
  decisive = false;

  protected abstract readonly layer: string;
  private readonly target = new Vec3();

  /** Finds the nearest enemy that this soldier can fight. */
  abstract findOpponent(): RoleMain | null;
  abstract goDead(): void;
  abstract isDead(): boolean;
  /** Gives the figure the look of its team. */
  protected abstract wearSide(): void;

  /** True for a melee soldier, false for a ranged one. */
  get isNear(): boolean {
    return this.roleTemp?.ty === NEAR;
  }

  /** Node of the current opponent; `getNearTarget` finds that of the nearest enemy. */
  get enemy(): Node3D | null {
    return this.opponent?.role ?? null;
  }
  getNearTarget(): Node3D | null {
    return this.findOpponent()?.role ?? null;
  }

  /**
   * True while the soldier is alive and on the field. Check this before you use a stored soldier: the pool may have
   * reused his node.
   */
  get inPlay(): boolean {
    return this.running && !this.isDead();
  }

  override onEnable(): void {
    const { owner } = this;
    this.role = owner;
    this.model = owner.children[0] ?? null;
    this.figure.take(this.model);
    this.anim = this.model?.getComponent(Animator) ?? null;
    this.mat_sp3 = W.TR3.Find(owner, 'player', true)?.getComponent(MeshRenderer) ?? null;
    this.mat_list = this.mat_sp3?.sharedMaterials ?? [];
    this.body = owner.getComponent(RigidBody);
    if (this.body) {
      this.body.isKinematic = true;
      this.body.isTrigger = true;
      this.body.enabled = true;
    }
    W.IPhy.sGM(owner, this.layer);
    this.goIdle();
  }

  override onDisable(): void {
    if (this.mat_sp3) this.mat_sp3.sharedMaterials = this.mat_list;
    // Resets the animation clip and its speed, since the pool will reuse the figure.
    this.playAnim('idle');
    if (this.anim) this.anim.speed = 1;
    this.figure.rest();
    this.dropHpBanner();
    clock.clearAll(this);
  }

  override onUpdate(): void {
    if (!GameData.pasue) this.mStateMachine.Update();
    this.figure.update();
  }

  /** Subtracts the damage of a hit from the soldier's health. */
  behert(damage = 3): void {
    if (this.isDead()) return;
    this.now_hp = Math.max(0, this.now_hp - damage);
    this.light(WHITE, FLASH);
    if (this.now_hp === 0) this.goDead();
    else {
      this.figure.start();
      this.hp_banner?.showHp();
    }
  }

  /** Lights up the figure's edges in a colour, for longer than a hit does. */
  glow(color: Vec4): void {
    this.light(color, GLOW, EDGES);
  }

  private light(color: Vec4, time: number, from?: number): void {
    lightUp(this.role, color, from);
    clock.once(time, this, this.wearSide);
  }

  /** Shoots at the target position. */
  fire(): void {
    if (this.model && this.target_pos) shoot(this, this.model.transform.position, this.target_pos);
  }

  /** Sets the target position to where the opponent is now. */
  aim(): void {
    if (!this.opponent) return;
    this.target_pos = this.target;
    this.opponent.role.transform.position.cloneTo(this.target);
  }

  /** Plays the attack effect at the target position. */
  playAtkEffect(): void {
    if (this.roleTemp && this.target_pos) playEffect(this.roleTemp.eff, this.target_pos);
  }

  /**
   * Blends into an animation within `fade` seconds. Looping ones start at a random point, so that soldiers don't move
   * in step.
   */
  playAnim(name: string, fade = 0): void {
    this.anim?.crossFade(name, fade, Math.random());
  }

  /** Moves and turns the soldier towards his opponent. */
  moving(): void {
    if (!this.opponent) return;
    const { position } = this.opponent.role.transform;
    this.moveToPos(position);
    this.rotateToPos(position);
  }
  moveToPos(target: Xyz): void {
    stepTo(this.role.transform, target, (this.speed * W.FPS.delta) / 1000);
  }
  /** Turns towards a point, by the fraction `part` of the angle that is left. */
  rotateToPos(target: Xyz, part = 0.1): void {
    turnTo(this.role.transform, target, part);
  }

  /** Creates the health bar, which stays hidden until the first hit. */
  showHpBanner(): void {
    const layer = MyS3D.g?.screen?.banner_sp;
    if (this.hp_banner || !layer) return;
    this.hp_banner = layer.add(FGUI.create<HpBanner>(HpBanner.Path));
    this.hp_banner.initData(this);
  }
  dropHpBanner(): void {
    this.hp_banner?.dispose();
    this.hp_banner = null;
  }

  /** Gives the figure the material of soldiers who died on the track. */
  wearFallen(): void {
    clock.clear(this, this.wearSide);
    const fallen = W.Mem.getMat<Material>({ id: FALLEN });
    if (fallen && this.mat_sp3) this.mat_sp3.sharedMaterials = this.mat_list.map(() => fallen);
  }

  goIdle(): void {
    this.mStateMachine.ChangeState(FSMRoleIdle.instance);
  }
  /** Looks for an opponent. Every attack starts from this state. */
  goFinishStandby(): void {
    this.enter(FSMFinishIdle.instance);
  }
  goFinishWalk(): void {
    this.enter(FSMFinishWalk.instance);
  }
  goFinishReady(): void {
    this.enter(FSMFinishReady.instance);
  }
  goFinishAttack(): void {
    this.enter(FSMFinishAttack.instance);
  }

  /** Enters a state, unless the soldier is in it already or dead. */
  protected enter(state: BaseState<RoleMain>): void {
    if (!this.isDead() && !this.mStateMachine.isInState(state)) this.mStateMachine.ChangeState(state);
  }
}
