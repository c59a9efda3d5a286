import * as FGUI from '../../fgui';
import { BannerDiamond, BannerGold } from './currency-banners';
import { ResultFailUI } from './result/result-fail-ui';
import { ResultWinUI } from './result/result-win-ui';
import { AddGoldUI } from './small/add-gold-ui';
import { PrivacyUI } from './small/privacy-ui';
import { SettingUI } from './small/setting-ui';
import { TransUI } from './small/trans-ui';
import { ProbabilityUI } from './wheel/probability-ui';
import { TurntableUI } from './wheel/turntable-ui';

/** Who runs the screens that all modes share, and the parts that they have in common. */
export function bindScreens(): void {
  const classes = [
    TransUI,
    ResultFailUI,
    ResultWinUI,
    SettingUI,
    PrivacyUI,
    AddGoldUI,
    TurntableUI,
    ProbabilityUI,
    BannerGold,
    BannerDiamond,
  ];
  FGUI.bind(classes.map((type) => [type.Path, type]));
}
