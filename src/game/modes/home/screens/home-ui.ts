import { drawSoon } from '../../../../display';
import { clock, type Xy } from '../../../../engine';
import * as W from '../../../../framework';
import { root, type UIObject } from '../../../../ui';
import { CacheData } from '../../../data/cache-data';
import { soldierPrice } from '../../../data/paid-soldiers';
import type { BannerGold } from '../../../screens/currency-banners';
import { openOver } from '../../../screens/open-over';
import { restButtons } from '../../../screens/rest-buttons';
import { ScreenBinders } from '../../../screens/screen-binders';
import { Global } from '../../../settings/global';
import { SwitchM0 } from '../../../settings/switch-m0';
import { GameData } from '../../../shared/game-data';
import { playModeMusic } from '../../../shared/mode-music';
import { MyS3D } from '../../../shared/my-s3d';
import { openMode, openResult } from '../../mode-screen';
import { replay } from '../../mode-switch';
import { Phase } from '../../phase';
import { winLevel } from '../../result/won-level';
import { mayAddSoldier } from '../board/free-dock';
import { Synthetic } from '../board/synthetic';
import type { HomeScreen } from '../home-mode';
import { fetchLevel } from '../scene/home-content';
import { BoxFlight } from './box-flight';
import { CrowdStick } from './crowd-stick';
import type { HealthBanner } from './health-banner';
import { bindHomeButtons } from './home-buttons';
import { MergeHint } from './merge-hint';
import type { VideoMergeBanner } from './video-merge-banner';

/** Id of this game in the player's saved data. */
const GAME_ID = 85;
/** Step of the tutorial that is shown once the player has pressed a button to buy a soldier. */
const BUY_HINT = 2;
/** Milliseconds from the first touch until the hint to drag the crowd disappears. */
const HINT_REST = 1000;
/** Milliseconds from the victory until the result screen opens. */
const CHEERING = 2000;
/** Colours of prices that the player can and can't pay. */
const PAYABLE = '#ffffff';
const TOO_DEAR = '#ff7a6e';

/** Screen of the Home mode: steers the crowd, sells soldiers, starts the battle and ends the level. */
export class HomeUI extends ScreenBinders.Home.HomeUI implements HomeScreen {
  static instance: HomeUI | null = null;

  declare banner_gold: BannerGold;
  declare health_banner: HealthBanner;
  declare videoMergeBanner: VideoMergeBanner;
  /** True while the hint to drag the crowd is shown. */
  isshowhint = false;
  /** Milliseconds that the flying box takes from an edge of the screen to the middle. */
  box_time = 1500;
  private stick: CrowdStick | null = null;
  private mergeHint: MergeHint | null = null;
  private boxFlight: BoxFlight | null = null;
  /** True once the level has ended and a result screen is due. */
  private isOver = false;

  override onConstruct(): void {
    super.onConstruct();
    HomeUI.instance = this;
    GameData.resetLevelFlags();
    if (CacheData.get('isfail') === 0) CacheData.set('hint_id', 0);
    CacheData.set('game_id', GAME_ID);
    this.initData();
    this.initBtn();
    this.initJsui();
    Synthetic.initBtn();
    this.boxFlight = new BoxFlight(this.flyvideobox, this.box_time);
    playModeMusic();
  }

  initData(): void {
    const grade = W.ICache.getGrade();
    this.lb_grade.text = String(grade);
    this.grade.index = grade === 1 ? 0 : 1;
    this.refreshGold();
  }

  initBtn(): void {
    bindHomeButtons(this);
  }

  refreshGold(): void {
    this.banner_gold.showAmount(W.ICache.getGold());
    this.resUI();
  }

  /** Updates the prices of the soldiers, and whether they cost gold or a video. */
  resUI(): void {
    const gold = W.ICache.getGold();
    const { btn_add_jin, lab_near_price, near_tag, btn_add_yuan, lab_far_price, far_tag } = this;
    const offers = [
      { price: soldierPrice('near'), button: btn_add_jin, label: lab_near_price, page: near_tag },
      { price: soldierPrice('far'), button: btn_add_yuan, label: lab_far_price, page: far_tag },
    ];
    for (const { price, button, label, page } of offers) {
      label.text = String(price);
      label.color = gold < price ? TOO_DEAR : PAYABLE;
      const kind = gold < price && SwitchM0.is_up_video ? 1 : 0;
      if (kind !== page.index) restButtons(button);
      page.index = kind;
    }
  }

  showReady(): void {
    this.phase = Phase.Ready;
  }
  /** Uploads the buttons of the merge board to the GPU in advance. */
  prepareMerge(): void {
    const { btn_add_jin, btn_start2, btn_add_yuan, btn_videoadd, videoMergeBanner, hint2 } = this;
    for (const part of [btn_add_jin, btn_start2, btn_add_yuan, btn_videoadd, videoMergeBanner, hint2])
      drawSoon(part.node);
  }
  showMerge(): void {
    this.phase = Phase.Merge;
    // The board and its buttons ignore touches for a moment, since the player may still be swiping to steer the crowd.
    const { merge_panel, btn_start2, btn_add_jin, btn_add_yuan, btn_videoadd, videoMergeBanner } = this;
    restButtons(merge_panel, btn_start2, btn_add_jin, btn_add_yuan, btn_videoadd, videoMergeBanner);
    this.t0.play();
    this.BoxAnim();
  }

  onBtnStart(): void {
    this.phase = Phase.Running;
    this.hint1.visible = true;
    this.isshowhint = true;
    Global.game_num += 1;
  }

  /** Starts the attack. If soldiers are still moving or another screen is open, tries again in each frame. */
  onBtnStartAttack(): void {
    const home = MyS3D.g;
    const [top] = root.children.slice(-1);
    if (top === this && home?.finish_sc?.startBattle()) {
      this.phase = Phase.Attack;
      this.hideVideoBox();
      home.SaveData();
    } else if (Synthetic.makeWay()) clock.nextFrame(this, this.onBtnStartAttack);
  }

  /** Buys a soldier: 1 melee, 2 ranged. */
  onBtnAddRole(type: number): void {
    this.showHint(BUY_HINT);
    MyS3D.g?.addShovel(type);
  }

  /** Plays the level again. */
  onBtnRecScene(): void {
    replay(this, 'home');
  }

  onBtnGame1(): void {
    openMode(this, 'war');
  }
  onBtnTower(): void {
    openMode(this, 'tower');
  }

  /** Opens the offer of a super soldier, if a dock is free. */
  onBtnNewCard(): void {
    if (mayAddSoldier()) openOver(this.flyvideobox, ScreenBinders.NewCard.NewCardUI.Path);
  }

  BoxAnim(): void {
    this.boxFlight?.start();
  }
  hideVideoBox(): void {
    this.boxFlight?.stop();
  }

  /** Starts the automatic merge, which the player has paid for. */
  startAutoMerge(): void {
    GameData.Auto_Merge = true;
    Synthetic.AutoMerge();
    this.videoMergeBanner.initData();
  }

  /** Shows a step of the first level's tutorial; steps can't be skipped. */
  showHint(page: number): void {
    const { hint_tag } = this;
    if (MyS3D.g?.grade !== 1 || page - hint_tag.index > 1) return;
    hint_tag.index = page;
    if (page === 1) this.hand_scale.play(undefined, 0);
    // Updates the hint before it is drawn: if the player can't buy a soldier, the tutorial goes on to the next step at
    // once.
    this.onUpData();
  }

  /** Updates the hint that points at two soldiers who can merge. */
  onUpData(): void {
    this.mergeHint?.onUpData();
  }
  /** Swings an arrow of the merge hint down and up. */
  arrowLoopTween(arrow: UIObject, point: Xy): void {
    this.mergeHint?.arrowLoopTween(arrow, point);
  }

  /** Ends the level as won. The result screen opens after a while, so that the soldiers are seen cheering. */
  openWinUI(): void {
    if (this.isOver) return;
    this.isOver = true;
    winLevel('home');
    fetchLevel();
    clock.once(CHEERING, this, () => openResult(ScreenBinders.ResultWin.ResultWinUI.Path, this));
  }
  openFailUI(): void {
    if (this.isOver) return;
    this.isOver = true;
    openResult(ScreenBinders.ResultFail.ResultFailUI.Path, this);
  }

  override dispose(): void {
    if (this.disposed) return;
    Synthetic.resetTipMerge();
    this.stick?.dispose();
    this.mergeHint?.dispose();
    this.boxFlight?.dispose();
    if (HomeUI.instance === this) HomeUI.instance = null;
    super.dispose();
  }

  private set phase(phase: Phase) {
    this.tag.index = phase;
  }

  private initJsui(): void {
    this.stick = new CrowdStick(this.touch_panel, () => this.hideHint());
    this.mergeHint = new MergeHint(this);
    this.mergeHint.start();
  }

  private hideHint(): void {
    if (!this.isshowhint) return;
    this.isshowhint = false;
    clock.once(HINT_REST, this, () => {
      this.hint1.visible = false;
    });
  }
}
