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

/** Points of the rows next to the board; the shooters stand behind. */
const FRONT_POINTS = 10;
/** Rows of the far soldiers follow those of the near ones. */
const FAR_ROWS = 14;
const WIN_SOUND = 50002;
/** Milliseconds in which the view goes from the board over to the fight. */
const VIEW_TIME = 700;

/** The battle at the finish: its enemies, its start and who has lost it. */
export class FinishScript extends W.BaseScript3D {
  front_list: Node3D[] = [];
  back_list: Node3D[] = [];
  front_num = 0;
  back_num = 0;
  /** The plate that takes soldiers off the board. */
  Del: Node3D | null = null;
  hp_enemy: Node3D | null = null;
  /** The player has attacked. */
  isBattle = false;
  /** Enemies that are still on their way from the pools. */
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

  /** Places the enemies of the level. */
  addEnemy(): void {
    const { fl, bl } = MyS3D.g?.drame_Temp ?? {};
    if (fl) this.fill(this.front_list, this.front_num, Number(fl[0]), Number(fl[1]));
    if (bl) this.fill(this.back_list, this.back_num, Number(bl[0]) + FAR_ROWS, Number(bl[1]) + FAR_ROWS);
  }

  /** The player attacks; false as long as somebody is missing on either side, or in the hand. */
  startBattle(): boolean {
    if (this.isBattle || !this.isReady) return false;
    if (Synthetic.isHolding) {
      // A new soldier's screen may wait for an empty hand: it comes before the next try.
      Synthetic.putBack();
      return false;
    }
    this.isBattle = true;
    if (this.Del) this.Del.active = false;
    // The board's near end is not needed any more: the fight comes nearer to the middle of a long phone.
    if (MyS3D.main) Tween.to(MyS3D.main.camera, { extraAbove: 1 }, VIEW_TIME, eases.sineInOut);
    for (const team of [PLAYER_TEAM, ENEMY_TEAM]) {
      for (const role of rolesOf(team)) role.getComponent(RoleMain)?.goFinishStandby();
    }
    return true;
  }

  /**
   * After a fall: has this side lost by it? The one that is empty first loses, whatever comes later. Stragglers can
   * still fall at the last obstacle, so the player may lose before the attack.
   */
  isDecidedBy(team: number): boolean {
    if (this.decided || rolesOf(team).length > 0) return false;
    if (!this.isBattle && team === ENEMY_TEAM) return false;
    this.decided = true;
    return true;
  }

  /** The last enemy is gone. */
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
