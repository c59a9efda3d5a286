import { clock, eases, Tween, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import type { RoleTemp } from '../../../data/design-rows';
import { MyDramaTemp } from '../../../data/my-drama-temp';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { changePlayerMat } from '../../../shared/soldier-looks';
import { FIRST_SOLDIER } from '../../../shared/soldier-models';
import type { TowerRoomScript } from '../towers/tower-room-script';
import { BLOW_TIME, showHit } from './blows';
import * as states from './hero-states';
import type { Figure } from './slot-name';
import { FIGURE_SIZE, TowerMainRole } from './tower-main-role';

/** Milliseconds for landing in a room, and for counting to a new number. */
const LANDING = 400;
const COUNTING = 350;
/** Fraction by which the digits are enlarged when a number starts to count up, and milliseconds that this takes. */
const SWOLLEN = 0.4;
const SWELLING = 120;
const VOICE = 50023;
const DEEP_VOICE = 50024;
const DEEP_VOICED = [1005, 1012];

/** Resource id of the model for the skin that the player uses. */
export const skinModel = (): number => Number(W.ICache.getPlayerSkinMl()) || FIRST_SOLDIER;

/** The hero: the player drops him into rooms, where he meets their occupants. */
export class TowerRoleScript extends TowerMainRole {
  /** Parent node of the hero's model. */
  hp_player!: Node3D;
  role_temp!: RoleTemp;
  enemy_sc: TowerMainRole | null = null;
  /** The digits above the hero are updated `add_time` milliseconds after the wall-clock time `add_time0`. */
  add_time = 0;
  add_time0 = 0;
  /** If the hero loses an encounter: milliseconds until the hit that kills him. */
  blow_time = 0;
  override numberHeight = 0.04;
  /** The number that the digits show now; -1 as long as they show none. */
  private written = -1;

  override onEnable(): void {
    super.onEnable();
    this.hp_player = this.owner.getChildByName('hp_player')!;
    this.hp_player.transform.localPosition = Vec3.Z;
    this.mStateMachine.ChangeState(states.FSMTowerRoleIdle.instance);
  }

  override onDisable(): void {
    super.onDisable();
    Tween.clearAll(this.hp_player);
  }

  override init(model: Node3D, kind: Figure, _room: TowerRoomScript, value: string): void {
    this.isplayer = kind;
    this.wear(model);
    this.initGate(value);
  }

  initGate(value: string): void {
    this.hp = this.now_hp = Number.parseInt(value, 10);
    this.refreshGateNumber();
  }

  /** Replaces the hero's model by the one with this resource id; 0 means the model of the skin that the player uses. */
  override changeModel(id = 0): void {
    MyS3D.tower?.build.G(id || skinModel(), (model) => {
      if (!model) return;
      this.figure.rest();
      W.Mem.rec(this.hp_player, { rcom: true });
      W.TR3.addChild(this.hp_player, model);
      model.active = true;
      changePlayerMat(model);
      this.wear(model);
    });
  }

  /**
   * Subtracts `amount` from the hero's number; a negative amount adds. `reacts` makes him react at once. It is false
   * for an enemy's attack, whose hit lands later.
   */
  override behert(amount = 0, reacts = false): void {
    this.now_hp = this.hp;
    this.hp = Math.max(0, this.hp - amount);
    if (reacts) MyS3D.tower?.playShort();
    this.blow_time = reacts ? 0 : BLOW_TIME;
    if (this.hp === 0) this.goDead();
    else if (reacts && amount < 0) this.goAdd();
    else if (reacts) this.goHurt();
  }

  /** Plays the landing in a room. The hero can't be dragged meanwhile. */
  override DownAnim(): void {
    MyS3D.tower?.holdDrags(LANDING);
    this.playAnim('down');
    clock.once(LANDING, this, () => this.playAnim('idle'));
  }

  /** Lets the number above the hero count up or down to its new value. */
  HpAnim(): void {
    Tween.to(this, { now_hp: this.hp }, COUNTING);
    if (this.hp <= this.now_hp) return;
    Tween.to(this, { swelling: SWOLLEN }, SWELLING, eases.quadOut, () => {
      Tween.to(this, { swelling: 0 }, COUNTING - SWELLING, eases.sineInOut);
    });
  }

  refreshGateNumber(): void {
    if (this.written === this.now_hp) return;
    this.written = this.now_hp;
    this.showText(String(this.now_hp), (character) => GameData.getTowerMatByStr(character));
  }

  playAtkEffect(feet: Vec3): void {
    showHit(feet);
  }

  playVoice(): void {
    W.Sound.playSound(DEEP_VOICED.includes(this.role_temp.rid) ? DEEP_VOICE : VOICE, 1);
  }

  /** Lets the hero's model glide to his new position. `way` is the offset back to the previous one. */
  flyFrom(way: Vec3, ms: number): void {
    const { hp_player } = this;
    const { localPosition } = hp_player.transform;
    Vec3.add(localPosition, way, localPosition);
    hp_player.transform.localPosition = localPosition;
    Tween.clearAll(hp_player);
    W.DTw.LMove(hp_player, Vec3.Z, ms, eases.quadOut);
  }

  override isStandby(): boolean {
    const { mStateMachine: machine } = this;
    return (
      machine.isInState(states.FSMTowerRoleStandby.instance) ||
      machine.isInState(states.FSMTowerRoleIdle.instance)
    );
  }
  goStandby(): void {
    this.mStateMachine.ChangeState(states.FSMTowerRoleStandby.instance);
  }
  goCarry(): void {
    this.mStateMachine.ChangeState(states.FSMTowerRoleCarry.instance);
  }
  override goAttack(target: TowerMainRole): void {
    this.enemy_sc = target;
    this.enter(states.FSMTowerRoleAttack.instance);
  }
  override goAdd(): void {
    this.enter(states.FSMTowerRoleAdd.instance);
  }
  override goHurt(): void {
    this.enter(states.FSMTowerRoleHurt.instance);
  }
  override goDead(): void {
    this.enter(states.FSMTowerRoleDead.instance);
  }
  goWin(): void {
    this.enter(states.FSMTowerRoleWin.instance);
  }

  private wear(model: Node3D): void {
    this.takeFigure(model);
    W.TR3.SetTR(model, { ls: FIGURE_SIZE });
    this.role_temp = MyDramaTemp.getRoleTemp((model as W.Pooled).mem_rid!)!;
    this.mStateMachine.ChangeState(states.FSMTowerRoleIdle.instance);
  }
}
