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

/** Milliseconds for which the player can look at the towers before a level that starts by itself. */
const LOOK_ROUND = 1000;
/** Seconds of the blend from one camera to another. */
const BLEND = 0.8;

/** The Tower mode: the player drops a hero into one room after another. */
export class TowerSceneUI extends ModeScene implements TowerMode {
  static readonly SCENE_NAME = MODES.tower.scene;

  readonly tower_list: TowerTowerScript[] = [];
  readonly one_enemy_list = [1001];
  new_add_tower: TowerTowerScript | null = null;
  /**
   * The level's row in the level table. Stored, because after the table's last level each look-up returns another
   * random row.
   */
  drame_Temp!: TowerTemp;
  map: Node3D | null = null;
  map_sc: TowerMapScript | null = null;
  role: Node3D | null = null;
  role_sc: TowerRoleScript | null = null;
  /** Index of the virtual camera in use. */
  private shot = FIRST_VIEW;
  /** During a drag: node id of the room under the finger, or -1 if there is none. Else 0, and no room is tinted. */
  private tinted = 0;
  /** Time on the game's clock from which the hero can be dragged again. */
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

  /** Builds the towers; resolves when all rooms have their occupants. */
  async assembleMap(done?: () => void): Promise<void> {
    const map = await this.build.g(this.drame_Temp.rid);
    if (!map) return;
    MyS3D.main?.scene3D.addChild(map);
    this.map = map;
    // Shows only the level's backdrop. The node "col" stays active, too: it is an invisible wall behind the towers, on
    // which the finger's position is found.
    map.getChildByName('env')?.children.forEach((child, i) => {
      child.active = i === this.drame_Temp.bg || child.name === 'col';
    });
    this.map_sc = W.Comp.auto(map, TowerMapScript, true);
    await this.map_sc.initMap(done);
  }

  /** Only calls `done`: the hero is placed together with his room. */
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
    // Switches to the first view without a blend, since the next level begins with it.
    this.showVrturCamera(FIRST_VIEW, 0);
    super.takeDownLevel();
    TowerTouchScript.reset();
    // These nodes return to their pools and may soon be reused.
    this.role = this.map = null;
    this.role_sc = this.map_sc = this.new_add_tower = null;
    this.tower_list.length = 0;
    this.tinted = this.heldUntil = 0;
  }

  private allowDrags(): void {
    GameData.isanim = false;
  }
}
