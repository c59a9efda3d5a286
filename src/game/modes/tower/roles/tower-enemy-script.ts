import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { GameData } from '../../../shared/game-data';
import type { BaseObstacle } from '../../motion/base-obstacle';
import { crowdChange, isLoss, signOf } from '../../operation';
import { chestScript, obstaclerotate, obstaclesaw } from '../towers/moving-pieces';
import type { TowerRoomScript } from '../towers/tower-room-script';
import { strengthOf } from './encounter';
import { FSMTowerEnemyAttack, FSMTowerEnemyDead, FSMTowerEnemyIdle } from './occupant-states';
import { Figure, isChest } from './slot-name';
import { FIGURE_SIZE, TowerMainRole } from './tower-main-role';

/** Vertical offset of the number above a pickup or trap, if its name contains one of these words; else 0. */
const HEIGHTS = { obstaclesaw: -0.15, proptraps: -0.3, propwea: -0.1 };
const MOVING: Record<string, new () => BaseObstacle> = { obstaclerotate, obstaclesaw };

/** Anything that the hero meets in a room: an enemy, a pickup, a trap or a chest. */
export class TowerEnenyScript extends TowerMainRole {
  belong_room!: TowerRoomScript;
  /** The number that is shown above the model, without a sign. */
  hp_value = 0;
  /** Wall-clock time at which the enemy was beaten. */
  dead_time0 = 0;

  get isChest(): boolean {
    return isChest(this.model?.name ?? '');
  }

  override onEnable(): void {
    super.onEnable();
    this.mStateMachine.ChangeState(FSMTowerEnemyIdle.instance);
  }

  override init(model: Node3D, kind: Figure, room: TowerRoomScript, value: string): void {
    this.belong_room = room;
    this.isplayer = kind;
    this.takeFigure(model);
    this.mStateMachine.ChangeState(FSMTowerEnemyIdle.instance);
    this.tex_num.active = !this.isChest;
    if (!this.isChest) {
      this.initGate(value);
      this.initTextY();
    }
    if (kind === Figure.Thing) this.initProp(model);
    else W.TR3.SetTR(model, { ls: FIGURE_SIZE });
  }

  /** Parses the number or operation from the slot's name, and shows it above the model. */
  initGate(value: string): void {
    const strength = strengthOf({ figure: this.isplayer, kind: this.model!.name, value });
    this.com = strength.com;
    this.hp_value = strength.value;
    this.hp = isLoss(this.com) ? -this.hp_value : this.hp_value;
    this.refreshGateNumber();
  }

  /** Adds the script of a chest or of a moving trap; other models need none. */
  initProp(model: Node3D): void {
    const behaviour = this.isChest ? chestScript : MOVING[model.name];
    if (behaviour) W.Comp.auto(model, behaviour, true);
  }

  refreshGateNumber(): void {
    const isThing = this.isplayer === Figure.Thing;
    const sign = isThing ? signOf(this.com) : '';
    const isBlue = isThing && this.hp >= 0;
    this.showText(`${sign}${this.hp_value}`, (character) => GameData.getTowerMatByStr(character, isBlue));
  }

  /** Sets the height of the number above the model. */
  initTextY(): void {
    const height = Object.entries(HEIGHTS).find(([word]) => this.model!.name.includes(word));
    this.numberHeight = height?.[1] ?? 0;
    this.hangNumber();
  }

  override getAddNum(hero: number): number {
    return crowdChange({ com: this.com, value: this.hp_value }, hero);
  }

  override goAttack(): void {
    this.enter(FSMTowerEnemyAttack.instance);
  }
  override goDead(): void {
    this.enter(FSMTowerEnemyDead.instance);
  }
}
