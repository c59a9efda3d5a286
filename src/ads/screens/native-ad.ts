import { clock } from '../../engine';
import * as FGUI from '../../fgui';
import type { UIObject } from '../../ui';
import { MainChannel } from '../channel/main-channel';
import { ChannelId } from '../settings/enums';
import { flags, layerState } from '../settings/layer-state';
import { openLayerScreen, requirePath } from './layer-screen';

type Callback = ((screen?: unknown) => void) | null;

/** Content of a native advert: the platform provides it, the game draws it. */
interface NativeContent {
  imgUrlList?: string[];
  icon?: string;
  title?: string;
  desc?: string;
  source?: string;
}

const ORDER = 99;
/** Query in a picture's address. It only serves to count downloads, so it is removed. */
const QUERY = /(jpg|png)\?.*/;

/** Screen that shows the picture and text of a native advert. */
class NativeAdScreen extends FGUI.UIComp {
  btn_sure: UIObject | null = null;
  btn_look: UIObject | null = null;
  btn_close: UIObject | null = null;
  iv_icon: UIObject | null = null;
  lb_title: UIObject | null = null;
  lb_des: UIObject | null = null;
  lb_btn: UIObject | null = null;

  override onConstruct(): void {
    super.onConstruct();
    this.order = ORDER;
    const content = MainChannel.mainCH.adContent as NativeContent | null;
    if (content) this.showContent(content);
    flags().isNative = true;
    if (this.btn_close) FGUI.onClick(this.btn_close, this, () => this.dispose());
    for (const part of [this.btn_look, this.btn_sure, this.iv_icon]) {
      if (part) FGUI.onClick(part, this, this.follow);
    }
  }

  override dispose(): void {
    if (this.disposed) return;
    super.dispose();
    flags().isNative = false;
    if (MainChannel.mainCH.h === ChannelId.HUAWEI) MainChannel.mainCH.destroyNativeAd();
  }

  private showContent({ imgUrlList, icon, title, desc, source }: NativeContent): void {
    const picture = imgUrlList?.[0] ?? icon ?? '';
    const words = MainChannel.mainCH.h === ChannelId.HUAWEI ? source : desc;
    if (this.iv_icon) this.iv_icon.icon = picture.replace(QUERY, '$1');
    if (this.lb_title) this.lb_title.text = title ?? '';
    if (this.lb_des) this.lb_des.text = words ?? '';
    clock.nextFrame(this, () => MainChannel.mainCH.showNativeAd());
  }

  private follow(): void {
    MainChannel.mainCH.clickNativeAd();
    flags().isNativeAd = true;
  }
}

export const NativeAd = {
  ScreenHPath: 'res/atlas/fgui/NativeAd/ScreenH',
  ScreenVPath: 'res/atlas/fgui/NativeAd/ScreenV',

  /** Opens the screen. `_success` and `_fail` are never called: the platform itself registers what the player does. */
  showScreen(path: string, _success?: Callback, _fail?: Callback): void {
    openLayerScreen(requirePath(path), NativeAdScreen, null, layerState.isOppoSub);
  },
};

/** Background behind an advert that the platform draws itself. */
class NativeBackScreen extends FGUI.UIComp {
  iv_bg: UIObject | null = null;

  override onConstruct(): void {
    super.onConstruct();
    this.order = ORDER;
    const { left, top, width, height } = flags().nativeAdStyle;
    this.iv_bg?.setXY(left, top);
    this.iv_bg?.setSize(width, height);
  }
}

export const NativeAdHonor = {
  ScreenHHPath: 'res/atlas/fgui/NativeAd/ScreenHH',
  ScreenHVPath: 'res/atlas/fgui/NativeAd/ScreenHV',

  /** Opens the background. `success` gets its screen, to close it together with the advert. */
  showScreen(path: string, success?: Callback, _fail?: Callback): void {
    openLayerScreen(requirePath(path), NativeBackScreen, success, layerState.isOppoSub);
  },
};
