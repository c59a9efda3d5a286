import * as Ad from '../../../ads';
import { clock, Vec3 } from '../../../engine';
import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import type { UIObject } from '../../../ui';
import { CacheData } from '../../data/cache-data';
import { SwitchM0 } from '../../settings/switch-m0';
import { payReward } from '../pay-reward';
import { ModelPreview } from '../preview/model-preview';
import { previewScreen } from '../preview/preview-screen';
import { restButtons } from '../rest-buttons';
import { ScreenBinders } from '../screen-binders';
import { UiUtils } from '../utils/ui-utils';
import { offerVideo } from '../video-offer';
import { drawGold } from './box-gold';

const KEYS = 3;
const BOXES = 9;
const VIDEO_BOXES = 3;
/** States of a box: pages of its controller `tab`. */
const OPENED = 0;
const FOR_KEY = 1;
const FOR_VIDEO = 2;
/** Milliseconds between the end of a video and the opening of the box for which it was played. */
const VIDEO_REST = 100;
/** Milliseconds between two shakes of closed boxes. */
const STIR_TIME = 900;
/** Size of the coins that burst out of a box. */
const COIN = 44;
const OPEN_SOUND = 50018;
/** Camera, light and placement that show the player's figure at the left edge, looking at the boxes. */
const BESIDE = {
  camera: new Vec3(2.43, 1.7, 4.63),
  turn: 27.7,
  ambient: 150 / 255,
  size: 1,
  ground: 0,
  angle: 10,
  left: 215,
};

/** Screen with nine boxes and three keys, shown between the end of a War level and its result. */
export class OpenChestUI extends previewScreen(ScreenBinders.OpenChest.OpenChestUI) {
  key = KEYS;
  /** For each box: 1 in `isOpeneds` if it is open, 1 in `isVideos` if it takes a video to open it. */
  isOpeneds: number[] = [];
  isVideos: number[] = [];
  isOpenNum = 0;
  /** The box that was opened last. */
  selectedItem: ScreenBinders.OpenChest.ItemBox | null = null;

  override onConstruct(): void {
    super.onConstruct();
    FGUI.onClick(this.btn_yes, this, this.refill);
    FGUI.onClick(this.btn_no, this, this.leave);
    CacheData.set('key_num', 0);
    const videos = SwitchM0.checked_video ? VIDEO_BOXES : 0;
    this.isVideos = UiUtils.getArrRandomly(Array.from({ length: BOXES }, (_, at) => (at < videos ? 1 : 0)));
    this.isVideos.forEach((isVideo, at) => {
      const box = this.box(at);
      box.tab.index = isVideo ? FOR_VIDEO : FOR_KEY;
      FGUI.onClick(box, this, this.onSelect, at);
    });
    const boxes = this.isVideos.map((_, at) => this.box(at));
    UiUtils.AddBtnEvent(boxes);
    // Disables the buttons for a moment, as the player may still be swiping from the level that has just ended.
    restButtons(this.btn_no, ...boxes);
    clock.every(STIR_TIME, this, this.stir);
    this.refreshData();
  }

  onSelect(at: number): void {
    if (this.isOpeneds[at]) return;
    if (this.isVideos[at]) {
      // The timer has an owner of its own, so that it also pays the player if he has closed the screen.
      offerVideo(this, () => clock.once(VIDEO_REST, {}, () => this.setReward(at)));
    } else if (this.key > 0) this.setReward(at);
    else this.box(at).ani_box.play();
  }

  /** Shows the player's figure beside the boxes, wearing the skin `item`: by default the one in use. */
  showRole(item = W.ItemBox.getItemByID(W.ICache.getPlayerSkin())): void {
    const model = Number(item.ml);
    if (!model) return;
    this.preview ??= new ModelPreview(this, BESIDE);
    this.preview.show(model, () => {}, item.shs);
  }

  private setReward(at: number): void {
    if (this.isOpeneds[at]) return;
    this.isOpeneds[at] = 1;
    this.selectedItem = this.box(at);
    const isVideo = this.isVideos[at] === 1;
    if (!isVideo) this.key -= 1;
    const gold = drawGold(isVideo, this.isOpenNum);
    this.isOpenNum += 1;
    if (!this.closing) this.showReward(at, gold);
    payReward('gold', gold, this.closing ? null : this.box(at));
  }

  private showReward(at: number, gold: number): void {
    const box = this.box(at);
    box.img_icon.url = ScreenBinders.OpenChest.gold;
    box.lab_value.text = String(gold);
    box.tab.index = OPENED;
    UiUtils.OpenUIAnim(box.img_icon);
    W.Sound.playSound(OPEN_SOUND, 1);
    this.burst(box);
    this.refreshData();
  }

  /** Lets coins burst out of the box. They don't fly to the gold banner, as this screen has none. */
  private burst({ x, y, width }: UIObject): void {
    const at = { x: x + (width - COIN) / 2, y: y + (width - COIN) / 2 };
    const resize = (coin: UIObject) => coin.setSize(COIN, COIN);
    FGUI.Anim.burstSpin(ScreenBinders.Icon.liw_11, at, resize, 8, 90, 120, 360, 400, 500, this.main);
  }

  private refreshData(): void {
    const { key, isOpeneds, isVideos } = this;
    this.banner_key.tab.index = key;
    const waitsForKey = isVideos.some((isVideo, at) => !isVideo && !isOpeneds[at]);
    const isOver = !waitsForKey && (key === 0 || this.isOpenNum === BOXES);
    const page = isOver ? 2 : Number(key === 0);
    // Disables both buttons for a moment: the one for more keys appears where the exit button was.
    if (page !== this.tab.index) restButtons(this.btn_yes, this.btn_no);
    this.tab.index = page;
  }

  /** Shakes a random box if it is still closed. */
  private stir(): void {
    const at = W.Ran.int(BOXES - 1, 0);
    if (!this.isOpeneds[at]) this.box(at).ani_box.play();
  }

  private refill(): void {
    offerVideo(this, (isOpen) => {
      this.key = KEYS;
      if (isOpen) this.refreshData();
      else this.spendKeys();
    });
  }

  /** Opens boxes with the keys from a video, for a player who closed the screen before the video ended. */
  private spendKeys(): void {
    this.isVideos.forEach((isVideo, at) => {
      if (!isVideo && this.key > 0) this.setReward(at);
    });
  }

  private leave(): void {
    this.dispose();
    Ad.Event.dispatcher.fire(Ad.Event.close_chest);
  }

  private box(at: number) {
    return this[`item${at}` as 'item0'];
  }
}
