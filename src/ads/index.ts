export { LaunchSource } from '../framework';
export { AdCache as CacheData } from './cache/ad-cache';
export type { ChannelBase, ChannelClass } from './channel/channel-base';
export { ch, getCh, isCh, mainCH } from './channel/main-channel';
export { ShellChannel as AndroidKs } from './channel/shell-channel';
export { AdEvent as Event } from './flows/events';
export {
  IsOpenNativePrivacy,
  IsOpenQuickClick,
  IsOpenRecordHint,
  IsOpenStartTry,
  IsShowStartVideo,
} from './flows/extra-steps';
export { showToast, vibrateShort } from './flows/messages';
export { showVideoAd } from './flows/rewarded-video';
export * from './outer/platform-operations';
export { onBtnMore, onBtnRecordShare } from './outer/screen-buttons';
export { getUserInfo } from './outer/user-info';
export { Android233Channel as Android233CH, IosKeshengChannel as IOSKsCH } from './platforms/class-bridge';
export { WeixinChannel as WxCH } from './platforms/wechat/weixin';
export { WxCcChannel as WxCC } from './platforms/wechat/wx-cc';
export { WxVideoChannel as WxVideo } from './platforms/wechat/wx-video';
export {
  type AdAnswer,
  AdResult,
  BlockSlot as QQBlockAd,
  ChannelId as CH,
  CustomAdType,
  CustomSlot as WxCustomAd,
  ServerAlias as Alias,
} from './settings/enums';
export { layerState as Var } from './settings/layer-state';
export { ReleaseSettings as Param } from './settings/release-settings';
export { RuntimeFlags as Global } from './settings/runtime-flags';
export { SAVE_KEYS as CacheType } from './settings/save-keys';
export { isTallScreen as isX, ScreenOrientation } from './settings/screen';
export { SERVER_DATA as DefaultServerData } from './settings/server-data';
export { Switches as SwitchM0 } from './settings/switches';
export { type AdOptions, init } from './start/init';
