import * as Ad from '../../../ads';
import { pointers } from '../../../display';
import { clock } from '../../../engine';
import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import type { Controller, UIButton, UIComponent, UIImage, UIObject } from '../../../ui';
import { CacheData } from '../../data/cache-data';
import { owe, pay } from '../../data/owed-reward';
import type { FComp } from '../../screens/f-comp';
import { payReward, showPayment } from '../../screens/pay-reward';
import { restButtons } from '../../screens/rest-buttons';
import { awaitsVideo, offerVideo } from '../../screens/video-offer';
import { GameData } from '../../shared/game-data';
import { loadSoldierGroups } from '../../shared/soldier-groups';
import { MODES, playedMode } from '../modes';
import { levelReward } from './level-reward';
import { multiplierAt, Swing } from './multiplier';
import { takeWin } from './won-level';

/** Parts of the screen that the layout defines. */
export interface ResultParts extends FComp {
  arrow: UIImage;
  btn_double: UIButton;
  btn_get: UIButton;
  btn_desk: UIButton;
  lb_gold: UIObject;
  lb_video_gold: UIObject;
  btd: Controller;
  btg: Controller;
}

interface ResultState extends ResultParts {
  total_gold: number;
  double: number;
  time1: number;
}

/** Runs a result screen: shows the reward, pays it once, and goes back to the mode for the next level. */
export class LevelResult {
  private readonly name = playedMode();
  private readonly mode = this.name && MODES[this.name];
  /** Reward of the won level, kept in the player's save until this screen pays it. */
  private owed = 0;
  private swing!: Swing;

  constructor(
    private readonly screen: ResultState,
    private readonly isWon: boolean,
  ) {
    GameData.isOpenUI = true;
    Ad.vibrateShort();
    loadSoldierGroups();
  }

  /** Fills the screen and enables its buttons. Called once. */
  start(): void {
    const { screen } = this;
    this.initData();
    this.swing = new Swing(screen.arrow, screen.time1);
    this.readArrow();
    clock.every(1, screen, this.readArrow.bind(this));
    // Disables the buttons for a moment: the level may end while the player is still swiping.
    restButtons(screen.btn_get, screen.btn_double);
    FGUI.onClick(screen.btn_get, this, this.takePlain);
    FGUI.onClick(screen.btn_double, this, this.takeMultiplied);
    screen.btn_double.on('down', this, this.holdArrow);
    FGUI.onClick(screen.btn_desk, this, () => {});
    W.ICache.saveData();
  }

  close(): void {
    W.ICache.saveData();
    GameData.isOpenUI = false;
  }

  initData(): void {
    const { screen, name, mode } = this;
    if (name && mode) {
      if (this.isWon) this.owed ||= takeWin(name);
      screen.total_gold = this.owed || levelReward(name, CacheData.get(mode.level), false);
      screen.btd.index = screen.btg.index = mode.pays === 'gold' ? 0 : 1;
    }
    screen.lb_gold.text = `+${W.Str.toGold(screen.total_gold)}`;
  }

  goHome(): void {
    const { mode } = this;
    this.screen.dispose();
    if (!mode) return;
    mode.open()?.gameReset();
    FGUI.open<UIComponent>(mode.screen, null, (screen) => showPayment(mode.pays, screen));
  }

  /**
   * Stops the arrow from the press of the video button until the video has ended, at the factor that the player gets.
   */
  private holdArrow(): void {
    this.swing.pause();
  }

  private readArrow(): void {
    const { screen } = this;
    if (!pointers.isPressing(screen.btn_double.node) && !awaitsVideo(screen)) this.swing.resume();
    screen.double = multiplierAt(screen.arrow.rotation, screen.double);
    screen.lb_video_gold.text = `+${W.Str.toGold(screen.total_gold * screen.double)}`;
  }

  private takePlain(): void {
    this.pay(this.screen.total_gold);
    this.goHome();
  }

  private takeMultiplied(): void {
    const { total_gold, double } = this.screen;
    offerVideo(this.screen, (isOpen) => {
      if (isOpen) {
        this.pay(total_gold * double);
        this.goHome();
      } else {
        // The screen was closed during the video, since the player took the plain reward: only the difference is left
        // to pay.
        payReward(this.mode?.pays ?? 'gold', total_gold * (double - 1), null);
      }
    });
  }

  private pay(amount: number): void {
    const currency = this.mode?.pays ?? 'gold';
    owe(currency, -this.owed);
    pay(currency, amount);
  }
}
