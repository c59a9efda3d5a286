import { eases, shuffle, Tween } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { MyDramaTemp } from '../../../data/my-drama-temp';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { changeEnemyMat } from '../../../shared/soldier-looks';
import { ENEMY_TEAM, PLAYER_TEAM, rolesOf } from '../../../shared/teams';
import { Synthetic } from '../board/synthetic';
import { EnemyScript, FINISH_ENEMY } from '../roles/enemy-script';
import { RoleMain } from '../roles/role-main';
import { RoleScript } from '../roles/role-script';
import { SOLDIER_SIZE } from '../roles/soldier-size';
import { makeElbowRoom } from './elbow-room';
import { drawRows } from './finish-rows';

/** Number of positions in front, for melee enemies. The positions behind them are for ranged enemies. */
const FRONT_POINTS = 10;
/** Offset of the ranged soldiers in the soldier table; the melee ones come first. */
const FAR_ROWS = 14;
const WIN_SOUND = 50002;
/** Milliseconds for which the camera's view shifts when the battle begins. */
const VIEW_TIME = 700;

/** The battle at the finish: places the enemies, starts the fight and decides who has lost. */
export class FinishScript extends W.BaseScript3D {
  front_list: Node3D[] = [];
  back_list: Node3D[] = [];
  front_num = 0;
  back_num = 0;
  /** The delete plate: soldiers dropped on it are removed. */
  Del: Node3D | null = null;
  hp_enemy: Node3D | null = null;
  /** True once the battle has begun. */
  isBattle = false;
  /** Number of enemies that are still loading. */
  private coming = 0;
  private decided = false;

  override onEnable(): void {
    const { owner } = this;
    this.Del = owner.getChildByName('Del');
    if (this.Del) this.Del.active = true;
    this.hp_enemy = owner.getChildByName('hp_enemy');
    const points = this.hp_enemy?.children ?? [];
    this.front_list = shuffle(points.slice(0, FRONT_POINTS));
    this.back_list = shuffle(points.slice(FRONT_POINTS));
    [this.front_num, this.back_num] = (MyS3D.g?.drame_Temp?.enum ?? [0, 0]).map(Number);
  }

  override onUpdate(): void {
    if (this.isBattle) makeElbowRoom(this.owner, rolesOf(PLAYER_TEAM), rolesOf(ENEMY_TEAM));
  }

  /** Places enemies picked at random from the ranges in the level table. */
  addEnemy(): void {
    const { fl, bl } = MyS3D.g?.drame_Temp ?? {};
    if (fl) this.fill(this.front_list, this.front_num, Number(fl[0]), Number(fl[1]));
    if (bl) this.fill(this.back_list, this.back_num, Number(bl[0]) + FAR_ROWS, Number(bl[1]) + FAR_ROWS);
  }

  /** Starts the battle. Returns false if soldiers are still loading, moving, merging or held. */
  startBattle(): boolean {
    if (this.isBattle || !this.isReady) return false;
    if (Synthetic.isHolding) {
      // Only ends the drag. The caller tries again later, since a screen for a new soldier may open now.
      Synthetic.putBack();
      return false;
    }
    this.isBattle = true;
    if (this.Del) this.Del.active = false;
    // On tall screens, shifts the view forward to the battle. The near end of the merge board needn't stay visible.
    if (MyS3D.main) Tween.to(MyS3D.main.camera, { extraAbove: 1 }, VIEW_TIME, eases.sineInOut);
    for (const team of [PLAYER_TEAM, ENEMY_TEAM]) {
      for (const role of rolesOf(team)) role.getComponent(RoleMain)?.goFinishStandby();
    }
    return true;
  }

  /**
   * True if `team` has just lost the battle: the first team without soldiers loses. The player can lose even before the
   * battle begins, if all his soldiers die right after the finish line.
   */
  isDecidedBy(team: number): boolean {
    if (this.decided || rolesOf(team).length > 0) return false;
    if (!this.isBattle && team === ENEMY_TEAM) return false;
    this.decided = true;
    return true;
  }

  /** Called when the last enemy is gone: ends the level as won, and the soldiers cheer. */
  celebrate(): void {
    MyS3D.g?.screen?.openWinUI();
    MyS3D.g?.playWinEffect();
    for (const soldier of rolesOf(PLAYER_TEAM)) soldier.getComponent(RoleScript)?.goWin();
    W.Sound.playSound(WIN_SOUND, 1);
  }

  private get isReady(): boolean {
    const soldiers = rolesOf(PLAYER_TEAM);
    const busy = MyS3D.g?.spdock_scr?.dock_list.filter((dock) => !dock.isFree()).length;
    return (
      !GameData.isMerge &&
      this.coming === 0 &&
      rolesOf(ENEMY_TEAM).length > 0 &&
      soldiers.length > 0 &&
      soldiers.length === busy &&
      soldiers.every((soldier) => soldier.getComponent(RoleScript)?.isFinishMerge())
    );
  }

  private fill(points: readonly Node3D[], count: number, first: number, last: number): void {
    drawRows(first, last, count).forEach((row, i) => {
      this.place(row, points[i]);
    });
  }

  private place(id: number, point: Node3D): void {
    const home = MyS3D.g;
    const row = MyDramaTemp.role_temp_list[id];
    this.coming++;
    home?.build.G(row.rid, (enemy) => {
      this.coming--;
      if (!enemy || !MyS3D.main) return;
      const { position, rotationEuler } = point.transform;
      W.Comp.destroy(enemy);
      enemy.active = true;
      W.TR3.addChild(MyS3D.main.scene3D, enemy, { lp: position, le: rotationEuler, ls: SOLDIER_SIZE });
      W.Comp.auto(enemy, EnemyScript, true).init(row, FINISH_ENEMY);
      home.mArmy.addRole(ENEMY_TEAM, enemy);
      changeEnemyMat(enemy);
    });
  }
}
