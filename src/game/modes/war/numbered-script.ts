import { Tween, Vec3, type Xyz } from '../../../engine';
import * as W from '../../../framework';
import type { Node3D } from '../../../scene3d';
import type { WarTemp } from '../../data/design-rows';
import { GameData } from '../../shared/game-data';
import { MyS3D } from '../../shared/my-s3d';
import { nearest } from '../motion/movement';
import { showSigns } from '../signs';
import { numberText } from './number-text';

/** Between the middles of two characters. */
const SIGN_STEP = 0.72;
/** A new number is larger by this part and settles in so many milliseconds. */
const SWELLING = new Vec3(1.34, 1.34, 1.34);
const SETTLING = 220;
/** How far a number rises that would hide another one, and the milliseconds that it takes. */
const RISE = 1.1;
const RISING = 200;
/** Numbers show in the hero's row of rooms and in those next to it: so far along z. */
const SEEN = 6;

/** Somebody or something in the rooms that carries a number over its head. */
export abstract class NumberedScript extends W.BaseScript3D {
  hp = 0;
  /** Points around it. */
  pos!: Node3D;
  /** Parent of the characters' planes. */
  tex_num!: Node3D;
  lb_list: readonly Node3D[] = [];
  /** The characters that show. */
  hp_list: string[] = [];
  /** Where the number hangs. */
  private height = 0;

  override onAwake(): void {
    super.onAwake();
    this.pos = this.owner.getChildByName('pos')!;
    this.tex_num = this.owner.getChildByName('tex_num')!;
    this.lb_list = this.tex_num.children;
    this.height = this.tex_num.transform.localPositionY;
  }

  override onDisable(): void {
    Tween.clearAll(this.tex_num);
    this.tex_num.transform.localScale = Vec3.ONE;
    this.tex_num.transform.localPositionY = this.height;
  }

  /** Takes its number from the name of its marker; the hero his from the row of the level. */
  initGate(source: string | WarTemp | undefined): void {
    if (!source) return;
    this.hp = Number(typeof source === 'string' ? source : source.rhp);
    this.refreshGateNumber();
  }

  refreshGateNumber(): void {
    this.hp_list = [...numberText(this.hp)];
    showSigns(this.lb_list, this.hp_list.map(GameData.getMatByStr), SIGN_STEP);
  }

  /** Tells the player that the number is another one now. */
  changeNumber(hp: number): void {
    this.hp = hp;
    this.refreshGateNumber();
    this.tex_num.transform.localScale = SWELLING;
    W.DTw.LScale(this.tex_num, Vec3.ONE, SETTLING);
  }

  /** Hangs the number at this height over the floor. */
  protected hangNumber(height: number): void {
    this.height = this.tex_num.transform.localPositionY = height;
  }

  /** Makes room for the number of somebody who stands close in front. */
  raiseNumber(on: boolean): void {
    Tween.to(this.tex_num, { localPositionY: this.height + (on ? RISE : 0) }, RISING);
  }

  /** The nearest of the points around it, in the world. */
  getNearPos(from: Xyz): Vec3 | null {
    return nearPoint(this.pos, from);
  }

  protected showNumber(on: boolean): void {
    if (this.tex_num.active !== on) this.tex_num.active = on;
  }

  protected get isNearHero(): boolean {
    const hero = MyS3D.game?.role;
    if (!GameData.isShowHp || !hero) return false;
    return Math.abs(hero.transform.position.z - this.owner.transform.position.z) <= SEEN;
  }
}

export const nearPoint = (points: Node3D, from: Xyz): Vec3 | null =>
  nearest(from, points.children, ({ transform }) => transform.position);
