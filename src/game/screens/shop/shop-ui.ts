import * as Ad from '../../../ads';
import { clock, Vec3 } from '../../../engine';
import * as FGUI from '../../../fgui';
import * as W from '../../../framework';
import type { UIObject } from '../../../ui';
import { MyDramaTemp } from '../../data/my-drama-temp';
import { SwitchM0 } from '../../settings/switch-m0';
import { MyS3D } from '../../shared/my-s3d';
import { playRoleSound, stopRoleSound } from '../../shared/role-voices';
import { Utils } from '../../shared/utils';
import { filledScreen } from '../backdrop';
import type { BannerDiamond } from '../currency-banners';
import { GoldAnim } from '../gold-anim';
import { openOver } from '../open-over';
import { payReward } from '../pay-reward';
import { ModelPreview } from '../preview/model-preview';
import { previewScreen } from '../preview/preview-screen';
import { restButtons } from '../rest-buttons';
import { ScreenBinders } from '../screen-binders';
import { AddGoldUI } from '../small/add-gold-ui';
import { UiUtils } from '../utils/ui-utils';
import { offerVideo } from '../video-offer';
import type { CycleItem } from './cycle-item';
import { buy, hurdle } from './purchase';
import { ShopEvent } from './shop-event';
import type { ShopItem } from './shop-item';
import { isSkin, SKINS } from './skins';

const DIAMONDS = 1;
const DIAMONDS_FOR_VIDEO = 5000;
const SHOP_ITEMS = 1;
/** Milliseconds after opening before the buttons work. */
const OPENING = 300;
const BOUGHT_SOUND = 50012;

/** Pages of the controller `btn`: what the player can do with the selected skin. */
const Offer = { Owned: 0, Video: 1, Money: 2 };

type Wares = W.ItemConditionSet | null;

/** Shop for skins, which the hero of the Tower mode wears. */
export class ShopUI extends previewScreen(filledScreen(ScreenBinders.Shop.ShopUI, 'ground')) {
  static instance: ShopUI | null = null;

  declare banner_diamond: BannerDiamond;
  data_role: W.ItemConditionSet[] = [];
  selectData: W.ItemConditionSet | null = null;
  /** List entry of the skin in use. */
  selectItem: ShopItem | null = null;
  /** Kind of items in the list: 1 soldier skins, 2 pets (none exist yet). */
  selectType = SKINS;
  /** Items per page. */
  page_num = 6;
  /** True if the list contains the skin in use. */
  is_used = false;

  override onConstruct(): void {
    ShopUI.instance = this;
    this.list.renderer = (at: number, entry: UIObject) => (entry as ShopItem).Refresh(this.data_role[at], at);
    this.list_cycle.renderer = (at: number, dot: UIObject) => (dot as CycleItem).Refresh(at);
    this.page.on('change', this, this.refreshDots);
    Utils.binding(this.displayObject, this, ShopEvent);
    restButtons(this.list, this.list_cycle);
    this.refreshDiamond();
    this.onRefresh();
    clock.once(OPENING, this, this.start);
  }

  refreshDiamond(): void {
    this.banner_diamond.showAmount(W.ICache.getDiamond());
  }

  /** Fills the list with the items of one kind (see `selectType`), and selects the skin in use. */
  onRefresh(group = this.selectType): void {
    this.selectType = group;
    this.is_used = false;
    this.selectData = null;
    this.selectItem = null;
    this.btn.index = Offer.Owned;
    this.data_role = W.ItemBox.getItemsConditionsByType(SHOP_ITEMS, group);
    this.list.count = this.data_role.length;
    if (!this.is_used) this.page.index = 0;
    this.list_cycle.count = Math.ceil(this.data_role.length / this.page_num);
  }

  /** Turns to the page of the skin in use, which has the index `at` in the list. */
  turnToUsed(at: number): void {
    this.is_used = true;
    this.page.index = Math.floor(at / this.page_num);
  }

  ItemSelect(chosen?: ShopItem): void {
    const items = this.list.children as ShopItem[];
    const item = chosen ?? items.find(({ select }) => select.index === 1) ?? items[0];
    for (const other of items) other.select.index = other === item ? 1 : 0;
    const set = item?.data;
    if (!set) return;
    this.selectData = set;
    const isVideo = set.getPriceKey() === W.ItemConditionType.Video;
    if (set.state === 2) {
      this.btn.index = Offer.Owned;
      this.onBtnUse(item);
    } else {
      this.btn.index = isVideo ? Offer.Video : Offer.Money;
      this.lb_diam.text = W.Str.toGold(set.conditions[0].price);
    }
    this.showRole(set.getItem());
    if (set.state !== 2 && isVideo && SwitchM0.shop_video) this.onBtnVideo();
  }

  CycleItemSelect({ index }: CycleItem): void {
    this.page.index = index;
  }

  onBtnUse(item: ShopItem): void {
    if (item.data?.state !== 2 || !isSkin(item.data.getItem())) return;
    W.ICache.setPlayerSkin(item.data.getItemId());
    W.ICache.saveData();
    this.selectItem?.showUse(false);
    this.selectItem = item;
    item.showUse(true);
  }

  // These three methods buy the given item, or else the selected one.
  onBtnGold(data?: Wares): void {
    this.onBtnPurchase(0, data);
  }
  onBtnDiamond(data?: Wares): void {
    this.onBtnPurchase(0, data);
  }
  /** Buys the item for videos, which are the second condition of its price, or the only one. */
  onBtnVideo(data?: Wares): void {
    this.onBtnPurchase(1, data);
  }

  onBtnPurchase(part: number, data: Wares = this.selectData): void {
    const condition = data?.conditions[part] ?? data?.conditions[0];
    if (!condition) return;
    const missing = hurdle(condition);
    if (missing === 'met') this.purchaseSuccess(condition);
    else if (missing === 'money') Ad.showToast('金币不足');
    else if (missing === 'video') this.collectChip(condition);
  }

  override dispose(): void {
    if (this.disposed) return;
    stopRoleSound();
    FGUI.stopAllOf(this);
    ShopUI.instance = null;
    super.dispose();
    // Lets diamonds fly to the Tower screen's banner again, as `super.dispose` has set `banner_diamond` to null.
    const tower = MyS3D.tower;
    const screen = tower?.screen;
    UiUtils.banner_diamond = screen?.banner_diamond ?? null;
    screen?.refreshDiamond();
    screen?.showReady();
    const model = Number(W.ICache.getPlayerSkinMl());
    if (model) tower?.role_sc?.changeModel(model);
  }

  private start(): void {
    const long = UiUtils.isX();
    this.preview = new ModelPreview(this, {
      camera: new Vec3(0, 0.8, long ? 6 : 8),
      tilt: 13,
      light: { x: 130, y: -30, z: 0 },
      // At this size the largest hats just fit.
      size: long ? 1.1 : 1.25,
      ground: 0,
      plate: this.getChild('pedestal'),
    });
    if (this.selectData) this.showRole(this.selectData.getItem());
    const { btn_close, btn_diamond, btn_video, btn_add_diamond, banner_diamond } = this;
    FGUI.onClick(btn_close, this, () => this.dispose());
    FGUI.onClick(btn_diamond, this, () => this.onBtnDiamond());
    FGUI.onClick(btn_video, this, () => this.onBtnVideo());
    FGUI.onClick(btn_add_diamond, this, () => this.onBtnAddGold());
    FGUI.onClick(banner_diamond.btn_add_gold, this, () =>
      openOver<AddGoldUI>(this, AddGoldUI.Path, (offer) => offer.initData(DIAMONDS)),
    );
  }

  private refreshDots(): void {
    for (const dot of this.list_cycle.children as CycleItem[]) dot.Refresh(dot.index);
  }

  /** Plays a video, for which the player gets one chip of the item. The last chip needed buys the item. */
  private collectChip(condition: W.ItemCondition): void {
    offerVideo(this, (isOpen) => {
      W.ItemBox.incItemChip(condition.item);
      if (isOpen) this.purchaseSuccess(condition);
      else buy(condition);
      W.ICache.saveData();
    });
  }

  private purchaseSuccess(condition: W.ItemCondition): void {
    if (!buy(condition)) return;
    if (isSkin(condition.item)) W.ICache.setPlayerSkin(condition.item.id);
    W.Sound.playSound(BOUGHT_SOUND, 1);
    W.BannerGold.setNumAnim();
    GoldAnim.showDiamond(null, null);
    W.ICache.saveData();
    this.onRefresh();
  }

  private onBtnAddGold(): void {
    offerVideo(this, (isOpen) => payReward('diamond', DIAMONDS_FOR_VIDEO, isOpen ? this : null));
  }

  private showRole(item: W.ItemRow): void {
    const model = Number(item.ml);
    if (!model || !isSkin(item)) return;
    const voice = MyDramaTemp.getRoleTemp(model)?.muc_id ?? 0;
    this.preview?.show(model, () => playRoleSound(voice), item.shs);
  }
}
