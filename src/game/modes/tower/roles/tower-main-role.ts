import { RigidBody } from '../../../../collision';
import { clock, Tween } from '../../../../engine';
import * as W from '../../../../framework';
import { Animator, Component, type Node3D } from '../../../../scene3d';
import { GameData } from '../../../shared/game-data';
import { FigureMotion } from '../../motion/figure-motion';
import { GateSign } from '../../operation';
import { showSigns } from '../../signs';
import type { TowerRoomScript } from '../towers/tower-room-script';
import { Figure } from './slot-name';

/** From one sign of a number to the next, towards +x. */
const SIGN_STEP = -0.075;
/** Signs that a holder has. */
const MOST_SIGNS = 4;
/** Height of their upper edge over the holder. */
const SIGNS_TOP = 0.565;
/** How large a number shows that stands alone, and the least of all. */
const NUMBER_SIZE = 1.5;
const LEAST_SIZE = 1.04;
/** From one figure of a room to the next. */
const NEXT = 0.255;
/** Soldiers are made for the track; here they stand in rooms. */
export const FIGURE_SIZE = 0.22;

/** Who or what stands in a room: its figure, its number and what can happen to it. */
export abstract class TowerMainRole extends Component {
  isplayer = Figure.Hero;
  hp = 1;
  /** What a thing does to the number of the hero. */
  com = GateSign.none;
  /** The holder, and in it the signs of the number with their parent. */
  role!: Node3D;
  tex_num!: Node3D;
  lb_list: readonly Node3D[] = [];
  /** The characters that show. */
  hp_list: string[] = [];
  model: Node3D | null = null;
  anim: Animator | null = null;
  /** Part of the model; most have none. */
  shadow: Node3D | null = null;
  readonly mStateMachine = new W.StateMachine<this>(this);
  readonly figure = new FigureMotion();
  /** Height of the number above its usual place, and how large it is. */
  protected numberHeight = 0;
  private size = NUMBER_SIZE;
  private shown = 1;

  /** The number on show; whole, also while it counts. */
  get now_hp(): number {
    return this.shown;
  }
  set now_hp(value: number) {
    this.shown = Math.trunc(value);
  }

  override onEnable(): void {
    this.role = this.owner;
    this.tex_num = this.owner.getChildByName('num')!;
    this.tex_num.active = true;
    this.lb_list = this.tex_num.children;
  }

  override onUpdate(): void {
    if (!GameData.pasue) this.mStateMachine.Update();
    this.figure.update();
  }

  override onDisable(): void {
    // Whoever borrows the figure next does not begin with a fall.
    this.playAnim('idle');
    this.figure.rest();
    clock.clearAll(this);
    for (const target of [this, this.role, this.tex_num]) Tween.clearAll(target);
  }

  // What others ask of a figure without knowing whose it is.

  init(_model: Node3D, _kind: Figure, _room: TowerRoomScript, _value: string): void {}
  DownAnim(): void {}
  isStandby(): boolean {
    return false;
  }
  behert(_amount?: number, _reacts?: boolean): void {}
  goAttack(_target?: TowerMainRole): void {}
  goDead(): void {}
  goHurt(): void {}
  goAdd(): void {}
  /** By how much it changes the number of a hero. */
  getAddNum(_hero: number): number {
    return 0;
  }
  changeModel(_id?: number): void {}

  /** Fades over from what it does now when it gets seconds for it. Nobody breathes in step with the others. */
  playAnim(name: string, fade = 0): void {
    this.anim?.crossFade(name, fade, Math.random());
  }

  protected takeFigure(model: Node3D): void {
    const body = model.getComponent(RigidBody);
    if (body) body.enabled = false;
    const figure = model.children[0] ?? null;
    this.model = model;
    this.anim = figure?.getComponent(Animator) ?? null;
    this.figure.take(this.anim && figure);
    this.shadow = W.TR3.Find(model, 'shadow');
    if (this.shadow) this.shadow.active = true;
  }

  get numberSize(): number {
    return this.size;
  }
  set numberSize(size: number) {
    this.size = size;
    this.hangNumber();
  }

  /** It grows downwards, away from the ceiling. */
  protected hangNumber(size = this.size): void {
    W.TR3.SetTR(this.tex_num, { lp: [0, this.numberY(size), 0], ls: [size, size, 1] });
  }
  protected numberY(size = this.size): number {
    return this.numberHeight - SIGNS_TOP * (size - 1);
  }

  /** A longer text leaves the signs as they were. */
  protected showText(text: string, materialOf: (character: string) => number | undefined): void {
    if (text.length > MOST_SIGNS) return;
    this.hp_list = [...text];
    showSigns(this.lb_list, this.hp_list.map(materialOf), SIGN_STEP);
  }

  protected enter(state: W.FSMState<this>): void {
    if (!this.mStateMachine.isInState(state)) this.mStateMachine.ChangeState(state);
  }
}

/** Numbers are what the player compares: as large as those beside them let them be. From the left to the right. */
export function fitNumbers(roles: readonly TowerMainRole[]): void {
  let size = NUMBER_SIZE;
  for (let i = 1; i < roles.length; i++) {
    // With a sign's width between them: else two numbers read as one.
    const signs = roles[i - 1].hp_list.length + 1 + roles[i].hp_list.length;
    size = Math.min(size, (2 * NEXT) / (signs * -SIGN_STEP));
  }
  for (const role of roles) role.numberSize = Math.max(size, LEAST_SIZE);
}
