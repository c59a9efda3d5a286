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

/** Largest number of characters that can be shown above a figure. */
const MOST_SIGNS = 4;
/** Height of the digits' upper edge above their parent node, at the scale 1. */
const SIGNS_TOP = 0.565;
/** Scale of the soldiers' models, which are made for the Home mode's larger track. */
export const FIGURE_SIZE = 0.22;

/** Base class of the hero and of everything that he meets in a room. It has the model and the number above it. */
export abstract class TowerMainRole extends Component {
  isplayer = Figure.Hero;
  hp = 1;
  /** Operation that a pickup or trap applies to the hero's number. */
  com = GateSign.none;
  /** In this order: the figure's node, the parent node of its number, and the planes that show the number's digits. */
  role!: Node3D;
  tex_num!: Node3D;
  lb_list: readonly Node3D[] = [];
  /** Characters of the text above the figure. */
  hp_list: string[] = [];
  model: Node3D | null = null;
  anim: Animator | null = null;
  /** Shadow below the model; most models have none. */
  shadow: Node3D | null = null;
  readonly mStateMachine = new W.StateMachine<this>(this);
  readonly figure = new FigureMotion();
  /**
   * For the number above the figure: offset from its usual height, scale, and fraction by which it is enlarged for a
   * moment while it grows.
   */
  numberHeight = 0;
  numberSize = LARGEST;
  swelling = 0;
  private shown = 1;

  /** The number that is shown above the figure. It is whole even while it counts up or down. */
  get now_hp(): number {
    return this.shown;
  }
  set now_hp(value: number) {
    this.shown = Math.trunc(value);
  }

  /** Length of the text above the figure. While a number counts up, the length of the final number. */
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
    // Resets the pose of the model, which returns to its pool and is reused.
    this.playAnim('idle');
    this.figure.rest();
    clock.clearAll(this);
    for (const target of [this, this.role, this.tex_num]) Tween.clearAll(target);
  }

  // Methods for the hero and for everything that he meets. They do nothing unless a subclass overrides them.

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
  /** Amount that this pickup or trap adds to the hero's number, which is `_hero` so far. */
  getAddNum(_hero: number): number {
    return 0;
  }
  changeModel(_id?: number): void {}

  /**
   * Blends into an animation within `fade` seconds, from a random point, so that several figures don't move in step.
   */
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

  /**
   * Places the number above the figure, which may move. An enlarged number grows downwards only, so that it doesn't
   * reach the ceiling.
   */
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

  /**
   * Shows a text above the figure, unless the text is too long. `materialOf` returns the material id of a character.
   */
  protected showText(text: string, materialOf: (character: string) => number | undefined): void {
    if (text.length > MOST_SIGNS) return;
    this.hp_list = [...text];
    showSigns(this.lb_list, this.hp_list.map(materialOf), -SIGN_WIDTH);
  }

  protected enter(state: W.FSMState<this>): void {
    if (!this.mStateMachine.isInState(state)) this.mStateMachine.ChangeState(state);
  }
}
