import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { CacheData } from '../../../data/cache-data';
import type { WarTemp } from '../../../data/design-rows';
import { MyDramaTemp } from '../../../data/my-drama-temp';
import { MyS3D } from '../../../shared/my-s3d';
import { ENEMY_TEAM, rolesOf } from '../../../shared/teams';
import type { LevelBuild } from '../../level-build';
import { ModeScene } from '../../mode-scene';
import { MODES } from '../../modes';
import { WarEnemyScript } from '../roles/war-enemy-script';
import { WarRoleScript } from '../roles/war-role-script';
import { WarMapScript } from '../rooms/war-map-script';
import { WarHomeUI } from '../screens/war-home-ui';
import { SOLDIER_SIZE } from '../soldier-size';
import type { WarMode } from '../war-mode';
import { BLENDS, READY_CAMERA } from './cameras';
import { FIXED_PIECES, fetchPieces, MATERIALS, piecesOf } from './war-content';

/** The War mode: a hero who fights from room to room. */
export class GameSceneUI extends ModeScene implements WarMode {
  static readonly SCENE_NAME = MODES.war.scene;

  /**
   * The level's row in the level table. Stored, because after the table's last level each look-up returns another
   * random row.
   */
  drame_Temp!: WarTemp;
  role: Node3D | null = null;
  role_sc: WarRoleScript | null = null;
  map: Node3D | null = null;
  map_sc: WarMapScript | null = null;

  protected readonly stageRecord: W.StageRecord = { rid: FIXED_PIECES.stage };

  get screen(): WarHomeUI | null {
    return WarHomeUI.instance;
  }

  override onOpened(param?: unknown): void {
    super.onOpened(param);
    MyS3D.game = this;
    this.openWith(param, MATERIALS, () => this.openScreen(WarHomeUI.Path));
  }

  override onDisable(): void {
    super.onDisable();
    MyS3D.game = null;
  }

  override showVrturCamera(index: number): void {
    this.lookThrough(index, BLENDS[index] ?? 0, this.role);
  }

  /** Builds the rooms with everything in them, then calls `done`. */
  async assembleMap(done?: () => void): Promise<void> {
    const map = await this.build.g(this.drame_Temp.rid);
    if (!map) return;
    MyS3D.main?.scene3D.addChild(map);
    this.map = map;
    this.map_sc = W.Comp.auto(map, WarMapScript, true);
    await Promise.all([this.map_sc.initMap(), this.map_sc.addEnemy(done)]);
  }

  /** Places the hero. `done` is called as soon as his model is requested, before it is loaded. */
  async addRole(done?: () => void): Promise<void> {
    const holder = await this.build.g(FIXED_PIECES.hero);
    if (!holder) return;
    MyS3D.main?.scene3D.addChild(holder);
    W.TR3.SetTR(holder, { lp: 0, le: 0 });
    this.role = holder;
    // Sets the camera again, so that it follows the hero: he didn't exist when `buildLevel` set it.
    this.showVrturCamera(READY_CAMERA);
    const hero = W.Comp.auto(holder, WarRoleScript, true);
    this.role_sc = hero;
    const coming = this.build.g(FIXED_PIECES.heroModel);
    done?.();
    const model = await coming;
    if (!model) return;
    W.Comp.destroy(model);
    // Turns the model so that the hero faces the player until play begins.
    W.TR3.addChild(holder, model, { lp: 0, le: [0, 180, 0], ls: SOLDIER_SIZE });
    hero.init(model, this.drame_Temp);
    // Hides the hero until the rooms are built, since he would seem to stand in the sky.
    hero.show(false);
  }

  protected override readLevel(): void {
    this.grade = CacheData.getWarGrade();
    this.drame_Temp = MyDramaTemp.getWarTemp(this.grade);
    fetchPieces(this.drame_Temp.rid);
  }

  protected override async buildLevel(_stage: W.S3DStage, build: LevelBuild): Promise<void> {
    // Sets the camera before the build, since the player may see the rooms appear.
    this.showVrturCamera(READY_CAMERA);
    await Promise.all([this.assembleMap(), this.addRole(), build.need(...piecesOf(this.drame_Temp.rid))]);
    if (!build.over) this.role_sc?.show(true);
  }

  protected override startRun(): void {
    this.screen?.onBtnGame1();
  }

  protected override showReady(): void {
    this.screen?.showReady();
    this.showVrturCamera(READY_CAMERA);
    this.role_sc?.DownAnim();
    for (const enemy of rolesOf(ENEMY_TEAM)) enemy.getComponent(WarEnemyScript)?.DownAnim();
  }

  protected override takeDownLevel(): void {
    // These nodes return to their pools and may soon be reused.
    this.role = this.map = null;
    this.role_sc = this.map_sc = null;
    // Switches back to the first camera now: if this happened only when the next level appears, the sky would jump.
    this.showVrturCamera(READY_CAMERA);
    super.takeDownLevel();
  }
}
