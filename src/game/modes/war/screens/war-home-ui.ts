import * as Ad from '../../../../ads';
import type { Xy } from '../../../../engine';
import * as W from '../../../../framework';
import { CacheData } from '../../../data/cache-data';
import { MyDramaTemp } from '../../../data/my-drama-temp';
import { openChest } from '../../../screens/chest/open-chest';
import type { BannerGold } from '../../../screens/currency-banners';
import { ScreenBinders } from '../../../screens/screen-binders';
import { Global } from '../../../settings/global';
import { GameData } from '../../../shared/game-data';
import { playModeMusic } from '../../../shared/mode-music';
import { MyS3D } from '../../../shared/my-s3d';
import { bindButtons, commonButtons, fetchNext, openMode, openResult } from '../../mode-screen';
import { replay } from '../../mode-switch';
import { Phase } from '../../phase';
import { winLevel } from '../../result/won-level';
import { PLAY_CAMERA } from '../scene/cameras';
import type { WarScreen } from '../war-mode';
import { Swipes } from './swipes';

const GOLD = 0;

/** Main screen of the War mode: starts the level, handles swipes and opens the result. */
export class WarHomeUI extends ScreenBinders.WarHome.WarHomeUI implements WarScreen {
  static instance: WarHomeUI | null = null;

  declare banner_gold: BannerGold;
  private swipes!: Swipes;

  override onConstruct(): void {
    super.onConstruct();
    WarHomeUI.instance = this;
    GameData.resetLevelFlags();
    this.phase = Phase.Built;
    this.lb_grade.text = String(CacheData.getWarGrade());
    this.refreshGold();
    bindButtons([
      ...commonButtons(this, this.banner_gold, GOLD),
      [this.btn_game1, () => this.onBtnGame1()],
      [this.btn_start, () => this.onBtnStart()],
      [this.btn_tower, () => this.onBtnTower()],
    ]);
    this.swipes = new Swipes(this.touch_panel, () => {
      this.hint1.visible = false;
    });
    playModeMusic();
  }

  /** Start of the current swipe step, and position of the finger, in stage units. */
  get start_pos(): Xy {
    return this.swipes.steps.start;
  }
  get end_pos(): Xy {
    return this.swipes.steps.end;
  }
  get joystick(): W.JsC {
    return this.swipes.stick;
  }

  refreshGold(): void {
    this.banner_gold.showAmount(W.ICache.getGold());
  }

  showReady(): void {
    this.phase = Phase.Ready;
  }

  /** Starts the level: the hero can move now. */
  onBtnGame1(): void {
    const war = MyS3D.game;
    this.phase = Phase.Running;
    this.hint1.visible = true;
    GameData.isShowHp = true;
    war?.showVrturCamera(PLAY_CAMERA);
    war?.role_sc?.goStandby();
    Global.game_num += 1;
  }

  /** Restarts the level. */
  onBtnRecScene(): void {
    replay(this, 'war');
  }

  onBtnStart(): void {
    openMode(this, 'home');
  }
  onBtnTower(): void {
    openMode(this, 'tower');
  }

  openWinUI(): void {
    if (this.disposed) return;
    winLevel('war');
    fetchNext(MyDramaTemp.war_temp_list, CacheData.getWarGrade());
    this.endWith(ScreenBinders.ResultWin.ResultWinUI.Path);
  }
  openFailUI(): void {
    this.endWith(ScreenBinders.ResultFail.ResultFailUI.Path);
  }

  override dispose(): void {
    if (this.disposed) return;
    this.swipes.dispose();
    if (WarHomeUI.instance === this) WarHomeUI.instance = null;
    super.dispose();
  }

  private set phase(phase: Phase) {
    this.tag.index = phase;
  }

  /** Closes this screen and opens the result. Sometimes a screen with chests comes first. */
  private endWith(result: string): void {
    this.dispose();
    Ad.IsOpenRecordHint(() => openResult(result), null, openChest);
  }
}
