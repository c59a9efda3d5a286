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

/** Keeps this screen above all others until the first level is built. */
const ORDER = 99;
/** Milliseconds of each frame for handling finished downloads while the first level is built. */
const LOAD_BUDGET = 100;

/** The loading screen: its bar keeps moving while the game loads. */
export class LoadingUI extends filledScreen(ScreenBinders.Loading.LoadingUI, 'bg') {
  static instance: LoadingUI | null = null;

  override onConstruct(): void {
    super.onConstruct();
    LoadingUI.instance = this;
    this.order = ORDER;
    moveWithoutEnd(this.progress1, this);
  }

  /** Called when the engine, the resource registry and the pools are ready. */
  start(): void {
    // Keeps the loading screen's files in memory: every change of mode shows a picture from them.
    for (const url of loader.loadedUrls()) if (url.includes('loading')) loader.lock(url, true);
    this.init();
  }

  /** Turns sound on, then loads the player's save and the tables. */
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

  /** Continues the start once the player's save and all tables are loaded. */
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

/** Tells the player, once, that progress can't be saved. The game goes on. */
function tellOfRefusal(): void {
  // The player is in another app and wouldn't see the message: the next failed write shows it.
  if (page.hidden) return;
  W.Cache.onRefused = () => {};
  Ad.showToast('进度无法保存，请检查存储空间');
}
