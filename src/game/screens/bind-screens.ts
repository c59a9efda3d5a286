import * as FGUI from '../../fgui';
import { OpenChestUI } from './chest/open-chest-ui';
import { RecordHintUI } from './chest/record-hint-ui';
import { BannerDiamond, BannerGold } from './currency-banners';
import { ScreenBinders } from './screen-binders';
import { CycleItem } from './shop/cycle-item';
import { ShopItem } from './shop/shop-item';
import { ShopUI } from './shop/shop-ui';
import { AddGoldUI } from './small/add-gold-ui';
import { PrivacyUI } from './small/privacy-ui';
import { SettingUI } from './small/setting-ui';
import { TransUI } from './small/trans-ui';
import { ProbabilityUI } from './wheel/probability-ui';
import { TurntableUI } from './wheel/turntable-ui';

/** Registers the classes of the screens that all modes share, and of their common parts. */
export function bindScreens(): void {
  const classes = [
    TransUI,
    SettingUI,
    PrivacyUI,
    AddGoldUI,
    OpenChestUI,
    ScreenBinders.OpenChest.ItemBox,
    ScreenBinders.OpenChest.BannerKey,
    RecordHintUI,
    ShopUI,
    ShopItem,
    CycleItem,
    TurntableUI,
    ProbabilityUI,
    BannerGold,
    BannerDiamond,
  ];
  FGUI.bind(classes.map((type) => [type.Path, type]));
}
