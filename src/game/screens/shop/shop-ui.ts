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
import type { BannerDiamond } from '../currency-banners';
import { GoldAnim } from '../gold-anim';
import { payReward } from '../pay-reward';
import { ModelPreview } from '../preview/model-preview';
import { ScreenBinders } from '../screen-binders';
import { AddGoldUI } from '../small/add-gold-ui';
import { UiUtils } from '../utils/ui-utils';
import { offerVideo } from '../video-offer';
import type { CycleItem } from './cycle-item';
import { buy, hurdle } from './purchase';
import { ShopEvent } from './shop-event';
import type { ShopItem } from './shop-item';

const DIAMONDS = 1;
const DIAMONDS_FOR_VIDEO = 5000;
/** Items of the shop, and the group of them that the hero can wear. */
const SHOP_ITEMS = 1;
const SKINS = 1;
const PAGE = 6;
/** Milliseconds in which no button works yet. */
const OPENING = 300;
const BOUGHT_SOUND = 50012;

/** Pages of `btn`: what can be done with the chosen skin. */
const Offer = { Owned: 0, Video: 1, Money: 2 };

type Wares = W.ItemConditionSet | null;

const isSkin = ({ sid }: W.ItemRow): boolean => sid === SKINS;

/** Skins for the hero of the Tower mode. */
export class ShopUI extends ScreenBinders.Shop.ShopUI {
  static instance: ShopUI | null = null;

  declare banner_diamond: BannerDiamond;
  data_role: W.ItemConditionSet[] = [];
  selectData: W.ItemConditionSet | null = null;
  /** The entry of the skin in use. */
  selectItem: ShopItem | null = null;
  /** Group of items on the shelf. */
  selectType = SKINS;
  private preview: ModelPreview | null = null;

  override onConstruct(): void {
    ShopUI.instance = this;
    this.list.renderer = (at: number, entry: UIObject) => this.dress(entry as ShopItem, this.data_role[at]);
    this.list_cycle.renderer = (at: number, dot: UIObject) =>
      (dot as CycleItem).Refresh(at, at === this.page.index);
    this.page.on('change', this, this.refreshDots);
    this.refreshDiamond();
    this.onRefresh();
    clock.once(OPENING, this, this.start);
  }

  refreshDiamond(): void {
    this.banner_diamond.showAmount(W.ICache.getDiamond());
  }

  /** Fills the shelf and chooses the skin in use. */
  onRefresh(group = this.selectType): void {
    this.selectType = group;
    this.selectData = null;
    this.selectItem = null;
    this.btn.index = Offer.Owned;
    this.data_role = W.ItemBox.getItemsConditionsByType(SHOP_ITEMS, group);
    this.list.count = this.data_role.length;
    const used = this.data_role.findIndex((set) => this.isInUse(set));
    this.page.index = Math.max(0, Math.floor(used / PAGE));
    this.list_cycle.count = Math.ceil(this.data_role.length / PAGE);
    if (used >= 0) this.ItemSelect(this.list.children[used] as ShopItem);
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
    if (!item.data || !isSkin(item.data.getItem())) return;
    W.ICache.setPlayerSkin(item.data.getItemId());
    W.ICache.saveData();
    this.selectItem?.showUse(false);
    this.selectItem = item;
    item.showUse(true);
  }

  // These three buy what they are given, else what is chosen.
  onBtnGold(data?: Wares): void {
    this.onBtnPurchase(0, data);
  }
  onBtnDiamond(data?: Wares): void {
    this.onBtnPurchase(0, data);
  }
  /** A price of two parts has its videos in the second one. */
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
    this.preview?.dispose();
    FGUI.stopAllOf(this);
    ShopUI.instance = null;
    super.dispose();
    // Only now: the shop's own banner takes its place as the target of diamonds with it.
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
      // The largest hats just fit.
      size: long ? 1.1 : 1.25,
      ground: 0,
    });
    if (this.selectData) this.showRole(this.selectData.getItem());
    Utils.binding(this.displayObject, this, ShopEvent);
    const { btn_close, btn_diamond, btn_video, btn_add_diamond, banner_diamond } = this;
    FGUI.onClick(btn_close, this, () => this.dispose());
    FGUI.onClick(btn_diamond, this, () => this.onBtnDiamond());
    FGUI.onClick(btn_video, this, () => this.onBtnVideo());
    FGUI.onClick(btn_add_diamond, this, () => this.onBtnAddGold());
    FGUI.onClick(banner_diamond.btn_add_gold, this, () =>
      FGUI.open<AddGoldUI>(AddGoldUI.Path, null, (offer) => offer.initData(DIAMONDS)),
    );
  }

  private isInUse(set: W.ItemConditionSet): boolean {
    return set.state === 2 && isSkin(set.getItem()) && set.getItemId() === W.ICache.getPlayerSkin();
  }

  private dress(item: ShopItem, set: W.ItemConditionSet): void {
    item.Refresh(set, this.isInUse(set));
  }

  private refreshDots(): void {
    for (const dot of this.list_cycle.children as CycleItem[])
      dot.Refresh(dot.index, dot.index === this.page.index);
  }

  /** One chip for each video; the last one buys the skin. */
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
