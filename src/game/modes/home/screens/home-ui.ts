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

/** By which the player's record names the game. */
const GAME_ID = 85;
/** What the first level teaches about buying. */
const BUY_HINT = 2;
/** Milliseconds from the first touch until the hint at the finger goes. */
const HINT_REST = 1000;
/** Milliseconds in which the winners are cheered. */
const CHEERING = 2000;
/** Colours of the prices. */
const PAYABLE = '#ffffff';
const TOO_DEAR = '#ff7a6e';

/** Screen of the Home mode: steers the crowd, sells soldiers, starts the battle and ends the level. */
export class HomeUI extends ScreenBinders.Home.HomeUI implements HomeScreen {
  static instance: HomeUI | null = null;

  declare banner_gold: BannerGold;
  declare health_banner: HealthBanner;
  declare videoMergeBanner: VideoMergeBanner;
  /** The hint at the finger still shows. */
  isshowhint = false;
  /** Milliseconds of a leg of the flying box. */
  box_time = 1500;
  private stick: CrowdStick | null = null;
  private mergeHint: MergeHint | null = null;
  private boxFlight: BoxFlight | null = null;
  /** A result screen is on its way. */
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

  /** Prices, and whether a video pays instead. */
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
  /** What comes with the merge board has its letters before the crowd is there. */
  prepareMerge(): void {
    const { btn_add_jin, btn_start2, btn_add_yuan, btn_videoadd, videoMergeBanner, hint2 } = this;
    for (const part of [btn_add_jin, btn_start2, btn_add_yuan, btn_videoadd, videoMergeBanner, hint2])
      drawSoon(part.node);
  }
  showMerge(): void {
    this.phase = Phase.Merge;
    // Whoever leads the crowd by swipes makes one more: it would also drag a soldier about.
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

  /** A press that comes too early is kept until everybody stands and no new soldier covers the board. */
  onBtnStartAttack(): void {
    const home = MyS3D.g;
    const [top] = root.children.slice(-1);
    if (top === this && home?.finish_sc?.startBattle()) {
      this.phase = Phase.Attack;
      this.hideVideoBox();
      home.SaveData();
    } else if (Synthetic.makeWay()) clock.nextFrame(this, this.onBtnStartAttack);
  }

  /** Buys a soldier: 1 near, 2 far. */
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

  /** The offer of a super soldier. */
  onBtnNewCard(): void {
    if (mayAddSoldier()) openOver(this.flyvideobox, ScreenBinders.NewCard.NewCardUI.Path);
  }

  BoxAnim(): void {
    this.boxFlight?.start();
  }
  hideVideoBox(): void {
    this.boxFlight?.stop();
  }

  /** The player has paid for it. */
  startAutoMerge(): void {
    GameData.Auto_Merge = true;
    Synthetic.AutoMerge();
    this.videoMergeBanner.initData();
  }

  /** Shows the next step of what the first level teaches, never one ahead. */
  showHint(page: number): void {
    const { hint_tag } = this;
    if (MyS3D.g?.grade !== 1 || page - hint_tag.index > 1) return;
    hint_tag.index = page;
    if (page === 1) this.hand_scale.play(undefined, 0);
    // On a full board it goes on to the next step before it is seen.
    this.onUpData();
  }

  /** Each frame of the hint at soldiers that would merge, and how its arrows hang over a point of the screen. */
  onUpData(): void {
    this.mergeHint?.onUpData();
  }
  arrowLoopTween(arrow: UIObject, point: Xy): void {
    this.mergeHint?.arrowLoopTween(arrow, point);
  }

  /** The result comes after a while: the winners are cheered first. */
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
