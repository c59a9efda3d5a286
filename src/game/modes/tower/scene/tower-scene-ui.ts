import { clock } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { CacheData } from '../../../data/cache-data';
import type { TowerTemp } from '../../../data/design-rows';
import { MyDramaTemp } from '../../../data/my-drama-temp';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import type { LevelBuild } from '../../level-build';
import { ModeScene } from '../../mode-scene';
import { MODES } from '../../modes';
import type { TowerRoleScript } from '../roles/tower-role-script';
import { TowerHomeUI } from '../screens/tower-home-ui';
import { TowerTouchScript } from '../screens/tower-touch-script';
import type { TowerMode } from '../tower-mode';
import { TowerMapScript } from '../towers/tower-map-script';
import type { TowerTowerScript } from '../towers/tower-tower-script';
import { CLOSE_UP, FIRST_VIEW } from './cameras';
import { FIXED_PIECES, fetchPieces, MATERIALS, SKIES } from './tower-content';

/** Milliseconds for a look at the towers before a run that starts by itself. */
const LOOK_ROUND = 1000;
/** Seconds in which the view goes over. */
const BLEND = 0.8;

/** The Tower mode: a hero who is dropped from room to room. */
export class TowerSceneUI extends ModeScene implements TowerMode {
  static readonly SCENE_NAME = MODES.tower.scene;

  readonly tower_list: TowerTowerScript[] = [];
  readonly one_enemy_list = [1001];
  new_add_tower: TowerTowerScript | null = null;
  /** Row of the level, drawn once: past the end of the table each look-up gives another one. */
  drame_Temp!: TowerTemp;
  map: Node3D | null = null;
  map_sc: TowerMapScript | null = null;
  role: Node3D | null = null;
  role_sc: TowerRoleScript | null = null;
  /** The virtual camera in use: it shows the tower of this number and the next one. */
  private shot = FIRST_VIEW;
  /** What the rooms are tinted for, as `refreshRoomColor` was told. */
  private tinted = 0;
  /** When drags count again. */
  private heldUntil = 0;

  protected readonly stageRecord: W.StageRecord = { rid: FIXED_PIECES.stage };

  get screen(): TowerHomeUI | null {
    return TowerHomeUI.instance;
  }

  override onOpened(param?: unknown): void {
    super.onOpened(param);
    MyS3D.tower = this;
    this.openWith(param, MATERIALS, () => this.openScreen(TowerHomeUI.Path));
  }

  override onDisable(): void {
    super.onDisable();
    MyS3D.tower = null;
  }

  override showVrturCamera(index: number, seconds = BLEND): void {
    this.shot = index;
    this.lookThrough(index, seconds, index === CLOSE_UP ? this.role : null);
  }

  isInView(tower: TowerTowerScript): boolean {
    const place = this.tower_list.indexOf(tower);
    return place === this.shot || place === this.shot + 1;
  }

  refreshRoomColor(target = 0): void {
    if (target === this.tinted) return;
    this.tinted = target;
    for (const { item_id, rooms } of this.tower_list) {
      if (item_id === 0) continue;
      for (const room of rooms) {
        if (target === 0) room.refreshPlane(0);
        else room.refreshPlane(room.sp3.id === target ? 1 : 2);
      }
    }
  }

  holdDrags(ms: number): void {
    this.heldUntil = Math.max(this.heldUntil, clock.now + ms);
    GameData.isanim = true;
    clock.once(this.heldUntil - clock.now, this, this.allowDrags);
  }

  /** Ends when everybody stands in his room. */
  async assembleMap(done?: () => void): Promise<void> {
    const map = await this.build.g(this.drame_Temp.rid);
    if (!map) return;
    MyS3D.main?.scene3D.addChild(map);
    this.map = map;
    // The wall on which the finger moves is always there.
    map.getChildByName('env')?.children.forEach((child, i) => {
      child.active = i === this.drame_Temp.bg || child.name === 'col';
    });
    this.map_sc = W.Comp.auto(map, TowerMapScript, true);
    await this.map_sc.initMap(done);
  }

  /** The hero comes with his room. */
  addRole(done?: () => void): void {
    done?.();
  }

  protected override readLevel(): void {
    this.grade = CacheData.getTowerGrade();
    this.drame_Temp = MyDramaTemp.getTowerTemp(this.grade);
    fetchPieces(this.drame_Temp.rid);
  }

  protected override async buildLevel({ camera }: W.S3DStage, build: LevelBuild): Promise<void> {
    camera.clearColor.fromArray(SKIES[this.drame_Temp.bg]);
    this.showVrturCamera(FIRST_VIEW, 0);
    await build.need(this.drame_Temp.rid, ...Object.values(FIXED_PIECES));
    await this.assembleMap();
  }

  protected override startRun(): void {
    clock.once(LOOK_ROUND, this, () => this.screen?.onBtnTower());
  }
  protected override showReady(): void {
    this.screen?.showReady();
  }

  protected override takeDownLevel(): void {
    // The next level is seen from there at once.
    this.showVrturCamera(FIRST_VIEW, 0);
    super.takeDownLevel();
    TowerTouchScript.reset();
    // Their nodes may be somebody else's soon.
    this.role = this.map = null;
    this.role_sc = this.map_sc = this.new_add_tower = null;
    this.tower_list.length = 0;
    this.tinted = this.heldUntil = 0;
  }

  private allowDrags(): void {
    GameData.isanim = false;
  }
}
