import { Tween, Vec3, type Xyz } from '../../../engine';
import * as W from '../../../framework';
import type { Node3D } from '../../../scene3d';
import type { WarTemp } from '../../data/design-rows';
import { GameData } from '../../shared/game-data';
import { MyS3D } from '../../shared/my-s3d';
import { nearest } from '../motion/movement';
import { showSigns } from '../signs';
import { numberText } from './number-text';

/** Distance between the centres of two neighbouring digits. */
const SIGN_STEP = 0.72;
/** Scale at which a changed number appears, and milliseconds until it is back to normal. */
const SWELLING = new Vec3(1.34, 1.34, 1.34);
const SETTLING = 220;
/** Distance by which a number is raised if it would hide another one, and the milliseconds for this movement. */
const RISE = 1.1;
const RISING = 200;
/** Distance from the hero along z up to which numbers are visible: his row of rooms and the two next to it. */
const SEEN = 6;

/** Base class of the hero, his opponents and the traps, which all have a number above them. */
export abstract class NumberedScript extends W.BaseScript3D {
  hp = 0;
  /**
   * Parent node of the points around this opponent or trap at which the hero can stop. The points around the hero are
   * the targets of his rays, one for each direction.
   */
  pos!: Node3D;
  /** `lb_list` are the planes that show the number's digits, `tex_num` is their parent node. */
  tex_num!: Node3D;
  lb_list: readonly Node3D[] = [];
  /** Characters of the number's text. */
  hp_list: string[] = [];
  /** Height of the number above the floor. */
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

  /** Sets the number from a marker's name or, for the hero, from the level's row in the level table. */
  initGate(source: string | WarTemp | undefined): void {
    if (!source) return;
    this.hp = Number(typeof source === 'string' ? source : source.rhp);
    this.refreshGateNumber();
  }

  refreshGateNumber(): void {
    this.hp_list = [...numberText(this.hp)];
    showSigns(this.lb_list, this.hp_list.map(GameData.getMatByStr), SIGN_STEP);
  }

  /** Changes the number, and enlarges it for a moment. */
  changeNumber(hp: number): void {
    this.hp = hp;
    this.refreshGateNumber();
    this.tex_num.transform.localScale = SWELLING;
    W.DTw.LScale(this.tex_num, Vec3.ONE, SETTLING);
  }

  /** Sets the height of the number above the floor. */
  protected hangNumber(height: number): void {
    this.height = this.tex_num.transform.localPositionY = height;
  }

  /** Raises the number above that of another figure close by, or lowers it to its usual height. */
  raiseNumber(on: boolean): void {
    Tween.to(this.tex_num, { localPositionY: this.height + (on ? RISE : 0) }, RISING);
  }

  /** World position nearest to `from` at which the hero can stop before this opponent or trap. */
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
