import { RigidBody } from '../../../../collision';
import { clock, Tween } from '../../../../engine';
import * as W from '../../../../framework';
import { Animator, Component, type Node3D } from '../../../../scene3d';
import { GameData } from '../../../shared/game-data';
import { FigureMotion } from '../../motion/figure-motion';
import { GateSign } from '../../operation';
import { showSigns } from '../../signs';
import type { TowerRoomScript } from '../towers/tower-room-script';
import { LARGEST, SIGN_WIDTH } from './number-size';
import { Figure } from './slot-name';

/** Signs that a holder has. */
const MOST_SIGNS = 4;
/** Height of their upper edge over the holder. */
const SIGNS_TOP = 0.565;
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
  /** Height of the number above its usual place, its size, and by which part it is larger for a moment. */
  numberHeight = 0;
  numberSize = LARGEST;
  swelling = 0;
  private shown = 1;

  /** The number on show; whole, also while it counts. */
  get now_hp(): number {
    return this.shown;
  }
  set now_hp(value: number) {
    this.shown = Math.trunc(value);
  }

  /** Signs of the number, also of the one to which it counts. */
  get signs(): number {
    return Math.max(this.hp_list.length, String(this.hp).length);
  }

  override onEnable(): void {
    this.role = this.owner;
    this.tex_num = this.owner.getChildByName('num')!;
    this.tex_num.active = true;
    this.lb_list = this.tex_num.children;
    this.hangNumber();
  }

  override onUpdate(): void {
    if (!GameData.pasue) this.mStateMachine.Update();
    this.figure.update();
    this.hangNumber();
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

  /** Over the figure, also while that is on its way. It grows downwards, away from the ceiling. */
  protected hangNumber(): void {
    const { transform } = this.tex_num;
    const { localPosition, localScale } = transform;
    const { x, y, z } = this.role.children[this.isplayer].transform.localPosition;
    const size = this.numberSize * (1 + this.swelling);
    const height = y + this.numberHeight - SIGNS_TOP * (size - 1);
    const isThere = localPosition.x === x && localPosition.y === height && localPosition.z === z;
    if (isThere && localScale.x === size) return;
    localPosition.setValue(x, height, z);
    localScale.setValue(size, size, 1);
    transform.localPosition = localPosition;
    transform.localScale = localScale;
  }

  /** A longer text leaves the signs as they were. */
  protected showText(text: string, materialOf: (character: string) => number | undefined): void {
    if (text.length > MOST_SIGNS) return;
    this.hp_list = [...text];
    showSigns(this.lb_list, this.hp_list.map(materialOf), -SIGN_WIDTH);
  }

  protected enter(state: W.FSMState<this>): void {
    if (!this.mStateMachine.isInState(state)) this.mStateMachine.ChangeState(state);
  }
}
