import * as Ad from '../../ads';
import { clock, loader, page } from '../../engine';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import { CacheData } from '../data/cache-data';
import { MyDramaTemp } from '../data/my-drama-temp';
import { payOwed } from '../data/owed-reward';
import { Synthetic } from '../modes/home/board/synthetic';
import { HomeSceneUI } from '../modes/home/scene/home-scene-ui';
import { filledScreen } from '../screens/backdrop';
import { moveWithoutEnd } from '../screens/endless-bar';
import { ScreenBinders } from '../screens/screen-binders';
import { UiUtils } from '../screens/utils/ui-utils';
import { Global } from '../settings/global';
import { GameData } from '../shared/game-data';
import { mendLevelCounters } from './level-counters';
import { startDay } from './new-day';

/** Above every screen, which it covers until the first mode stands. */
const ORDER = 99;
/** Milliseconds of a frame for finished loads while the first mode is built. */
const LOAD_BUDGET = 100;

/** The first screen: a bar that keeps moving while the game is made ready behind it. */
export class LoadingUI extends filledScreen(ScreenBinders.Loading.LoadingUI, 'bg') {
  static instance: LoadingUI | null = null;

  override onConstruct(): void {
    super.onConstruct();
    LoadingUI.instance = this;
    this.order = ORDER;
    moveWithoutEnd(this.progress1, this);
  }

  /** Called when engine, registry and pools are ready. */
  start(): void {
    // The screen comes back whenever a mode is left.
    for (const url of loader.loadedUrls()) if (url.includes('loading')) loader.lock(url, true);
    this.init();
  }

  /** Opens the effects, and goes on to the player’s record and the tables. */
  init(): void {
    W.Sound.SOUND_ENABLE = true;
    loader.frameBudget = LOAD_BUDGET;
    W.S3D.iV2({
      caller: this,
      dt: MyDramaTemp,
      hn: HomeSceneUI.SCENE_NAME,
      open_manual: true,
      cache_func: this.enterGame,
    });
  }

  override dispose(): void {
    if (this.disposed) return;
    LoadingUI.instance = null;
    super.dispose();
  }

  /** The player's record and all tables are there. */
  private enterGame(): void {
    GameData.isone = true;
    UiUtils.init();
    Ad.init(Ad.AndroidKs, {
      touch_video: false,
      onVideoStart: () => {
        Global.isVideo = true;
      },
      onVideoStop: () => {
        Global.isVideo = false;
        Synthetic.resetTipMerge();
      },
    });
    W.Cache.onRefused = tellOfRefusal;
    FGUI.showChannelPage(this.ch);
    Global.gift_time = clock.now;
    mendLevelCounters(CacheData);
    payOwed();
    startDay(CacheData, W.ICache);
    W.S3D.manualOpenHome();
  }
}

/** Once: the game goes on all the same, but what is won from now on is gone when the app ends. */
function tellOfRefusal(): void {
  // The player has gone to another app, where he wouldn't see it.
  if (page.hidden) return;
  W.Cache.onRefused = () => {};
  Ad.showToast('进度无法保存，请检查存储空间');
}
