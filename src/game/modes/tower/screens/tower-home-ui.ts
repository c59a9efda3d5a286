import { clock, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import { CacheData } from '../../../data/cache-data';
import { MyDramaTemp } from '../../../data/my-drama-temp';
import type { BannerDiamond } from '../../../screens/currency-banners';
import { openOver } from '../../../screens/open-over';
import { ScreenBinders } from '../../../screens/screen-binders';
import { Global } from '../../../settings/global';
import { SwitchM0 } from '../../../settings/switch-m0';
import { GameData } from '../../../shared/game-data';
import { playModeMusic } from '../../../shared/mode-music';
import { MyS3D } from '../../../shared/my-s3d';
import { bindButtons, commonButtons, fetchNext, openMode, openResult } from '../../mode-screen';
import { replay } from '../../mode-switch';
import { Phase } from '../../phase';
import { winLevel } from '../../result/won-level';
import { FIRST_VIEW } from '../scene/cameras';
import type { TowerScreen } from '../tower-mode';
import { TowerTouchScript } from './tower-touch-script';
import { TryUI } from './try-ui';

const DIAMONDS = 1;
/** From this number of towers on, the first camera view doesn't show all of them. */
const MANY_TOWERS = 3;
/**
 * Milliseconds until the camera moves to the last towers, then until it moves back, then until the hero can be dragged.
 */
const LOOK_AHEAD = [200, 1500, 1000] as const;
/**
 * Distance on the screen from the hero's feet down to the first level's hint, so that the hint's hand points at his
 * room and the one beside it.
 */
const HINT_BELOW = 33;

const feet = new Vec3();

/** Main screen of the Tower mode: starts the level and opens the result. */
export class TowerHomeUI extends ScreenBinders.TowerHome.TowerHomeUI implements TowerScreen {
  static instance: TowerHomeUI | null = null;

  declare banner_diamond: BannerDiamond;
  /** True once the level has ended and a result screen is being loaded. */
  private isOver = false;

  override onConstruct(): void {
    super.onConstruct();
    TowerHomeUI.instance = this;
    GameData.resetLevelFlags();
    this.lb_grade.text = String(CacheData.getTowerGrade());
    this.refreshDiamond();
    this.initBtn();
    TowerTouchScript.initBtn();
    playModeMusic();
  }

  initBtn(): void {
    bindButtons([
      ...commonButtons(this, this.banner_diamond, DIAMONDS),
      [this.btn_tower, () => this.offerTry()],
      [this.btn_start, () => openMode(this, 'home')],
      [this.btn_game1, () => openMode(this, 'war')],
      [this.btn_shop, () => openOver(this.btn_shop, ScreenBinders.Shop.ShopUI.Path)],
      [this.btn_grade, () => this.skipLevel()],
    ]);
  }

  refreshDiamond(): void {
    this.banner_diamond.showAmount(W.ICache.getDiamond());
  }

  showReady(): void {
    this.phase = Phase.Ready;
  }

  /** Starts the level. If the first camera view doesn't show all towers, the camera moves to the last ones and back. */
  onBtnTower(): void {
    const mode = MyS3D.tower;
    if (!mode) return;
    this.phase = Phase.Running;
    Global.game_num += 1;
    const towers = mode.tower_list.length;
    if (towers < MANY_TOWERS) {
      this.showHint();
      return;
    }
    const [before, there, back] = LOOK_AHEAD;
    mode.holdDrags(before + there + back);
    clock.once(before, this, () => mode.showVrturCamera(towers - 2));
    clock.once(before + there, this, () => mode.showVrturCamera(FIRST_VIEW));
    clock.once(before + there + back, this, this.showHint);
  }

  /** Restarts the level. */
  onBtnRecScene(): void {
    replay(this, 'tower');
  }

  openWinUI(): void {
    if (this.isOver) return;
    winLevel('tower');
    fetchNext(MyDramaTemp.tower_temp_list, CacheData.getTowerGrade());
    this.endWith(ScreenBinders.ResultWin.ResultWinUI.Path);
  }
  openFailUI(): void {
    this.endWith(ScreenBinders.ResultFail.ResultFailUI.Path);
  }

  override dispose(): void {
    if (this.disposed) return;
    if (TowerHomeUI.instance === this) TowerHomeUI.instance = null;
    super.dispose();
  }

  private set phase(phase: Phase) {
    this.tag.index = phase;
    this.hint1.visible = false;
  }

  /** Shows how to drag the hero, in the first level only. */
  private showHint(): void {
    const { main, tower } = MyS3D;
    if (!main || !tower?.role || CacheData.getTowerGrade() > 1) return;
    W.TR3.WorldToScreen2(main.camera, tower.role.transform.position, feet);
    this.hint1.y = feet.y + HINT_BELOW;
    this.hint1.visible = true;
  }

  /** Starts the level, or sometimes offers the player a skin to try in this level first. */
  private offerTry(): void {
    const skin = SwitchM0.showStartTry() ? CacheData.getLockItem() : undefined;
    // The player may press again while the offer is loading: the level starts only once.
    const start = () => {
      if (this.tag.index === Phase.Ready) this.onBtnTower();
    };
    if (skin) openOver<TryUI>(this, TryUI.Path, (offer) => offer.initData(skin), start);
    else start();
  }

  /** Goes to the next level; a button for developers. */
  private skipLevel(): void {
    CacheData.addTowerGrade();
    this.onBtnRecScene();
  }

  private endWith(result: string): void {
    if (this.isOver) return;
    this.isOver = true;
    openResult(result, this);
  }
}
