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

/** Material of those who fell on the track. */
const FALLEN = 5101;
/** Milliseconds that a figure lights up after a blow, and in answer to a gate. */
const FLASH = 80;
const GLOW = 160;
const WHITE = new Vec4(1, 1, 1, 1);

/** A soldier of either side: its figure, its strength and what it does in the battle at the finish. */
export abstract class RoleMain extends Component {
  /** 0 player, 1 enemies. */
  team_id = 0;
  /** Damage of a blow or a bullet. */
  pow = 10;
  now_hp = 20;
  max_hp = 20;
  /** Reach of a blow. */
  atk_dis = 3;
  /** Units a second. */
  speed = 0;
  /** Where it fell. */
  readonly dead_pos = new Vec3();
  /** Wall-clock times: of the fall, of the start of an attack, of its blow. */
  dead_time0 = 0;
  ready_time = 0;
  attack_time = 0;
  role!: Node3D;
  /** The figure below the role. */
  model: Node3D | null = null;
  opponent: RoleMain | null = null;
  /** Place in the formation on the track, that of the opponent in battle. */
  target_pos: Vec3 | null = null;
  roleTemp: RoleTemp | null = null;
  hp_banner: HpBanner | null = null;
  body: RigidBody | null = null;
  anim: Animator | null = null;
  /** The figure's mesh, and the materials that it came with. */
  mat_sp3: MeshRenderer | null = null;
  mat_list: Material[] = [];
  readonly mStateMachine = new W.StateMachine<RoleMain>(this);
  readonly figure = new FigureMotion();
  /** Its fall has emptied its side: the result comes when it is taken away. */
  decisive = false;

  protected abstract readonly layer: string;
  private readonly target = new Vec3();

  /** The nearest one that it can fight. */
  abstract findOpponent(): RoleMain | null;
  abstract goDead(): void;
  abstract isDead(): boolean;
  /** The look of its side. */
  protected abstract wearSide(): void;

  /** Strikes; the others shoot. */
  get isNear(): boolean {
    return this.roleTemp?.ty === NEAR;
  }

  /** The opponent's node, and that of the nearest one. */
  get enemy(): Node3D | null {
    return this.opponent?.role ?? null;
  }
  getNearTarget(): Node3D | null {
    return this.findOpponent()?.role ?? null;
  }

  /** Alive and on the field. Asked wherever a role is remembered: its node may be somebody else by now. */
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
    // Whoever borrows the figure next begins neither with a fall nor in a runner's haste.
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

  /** Takes a hit. */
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

  /** Answers in a colour, for longer than a blow. */
  glow(color: Vec4): void {
    this.light(color, GLOW, EDGES);
  }

  private light(color: Vec4, time: number, from?: number): void {
    lightUp(this.role, color, from);
    clock.once(time, this, this.wearSide);
  }

  /** Shoots at the place of the target. */
  fire(): void {
    if (this.model && this.target_pos) shoot(this, this.model.transform.position, this.target_pos);
  }

  /** Takes the opponent's present place as its target. */
  aim(): void {
    if (!this.opponent) return;
    this.target_pos = this.target;
    this.opponent.role.transform.position.cloneTo(this.target);
  }

  /** Shows the blow at the place of the target. */
  playAtkEffect(): void {
    if (this.roleTemp && this.target_pos) playEffect(this.roleTemp.eff, this.target_pos);
  }

  /** Fades over from what it does now when it gets seconds for it. Each one keeps a step of its own. */
  playAnim(name: string, fade = 0): void {
    this.anim?.crossFade(name, fade, Math.random());
  }

  /** Towards the opponent. */
  moving(): void {
    if (!this.opponent) return;
    const { position } = this.opponent.role.transform;
    this.moveToPos(position);
    this.rotateToPos(position);
  }
  moveToPos(target: Xyz): void {
    stepTo(this.role.transform, target, (this.speed * W.FPS.delta) / 1000);
  }
  /** Turns by this part of what is missing. */
  rotateToPos(target: Xyz, part = 0.1): void {
    turnTo(this.role.transform, target, part);
  }

  /** Makes the bar; it shows itself after a hit only. */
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

  /** On the track the fallen lose their colours. */
  wearFallen(): void {
    clock.clear(this, this.wearSide);
    const fallen = W.Mem.getMat<Material>({ id: FALLEN });
    if (fallen && this.mat_sp3) this.mat_sp3.sharedMaterials = this.mat_list.map(() => fallen);
  }

  goIdle(): void {
    this.mStateMachine.ChangeState(FSMRoleIdle.instance);
  }
  /** Looks for an opponent: the start of each round of the battle. */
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

  /** Enters a state unless it is the present one. Nobody comes back from the dead. */
  protected enter(state: BaseState<RoleMain>): void {
    if (!this.isDead() && !this.mStateMachine.isInState(state)) this.mStateMachine.ChangeState(state);
  }
}
