export { LaunchSource } from '../framework';
export { AdCache as CacheData } from './cache/ad-cache';
export { Stamina as Physical } from './cache/stamina';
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
export { AdLog as Log } from './log/ad-log';
export * from './outer/gated-adverts';
export * from './outer/platform-operations';
export { onBtnMore, onBtnRecordShare } from './outer/screen-buttons';
export * from './outer/server-operations';
export { get_userInfo, getUserInfo } from './outer/user-info';
export { showMistake } from './pacing/custom-adverts';
export { AlipayChannel as AlipayCH } from './platforms/alipay';
export { BaiduChannel as BDCH } from './platforms/baidu';
export { BilibiliChannel as BLCH } from './platforms/bilibili';
export { Android233Channel as Android233CH, IosKeshengChannel as IOSKsCH } from './platforms/class-bridge';
export { DouyinChannel as TTCH } from './platforms/douyin/douyin';
export { DouyinOverseasChannel as TTHWCH } from './platforms/douyin-overseas';
export { JdChannel as JdCH } from './platforms/jd';
export { KuaishouChannel as KsCH } from './platforms/kuaishou/kuaishou';
export { MeizuChannel as MzCH } from './platforms/meizu';
export { QqChannel as QQCH } from './platforms/qq';
export { HonorChannel as HonorCH } from './platforms/quick-games/honor';
export { HuaweiChannel as HwCH } from './platforms/quick-games/huawei';
export { OppoChannel as OppoCH } from './platforms/quick-games/oppo';
export { VivoChannel as VivoCH } from './platforms/quick-games/vivo';
export { XiaomiChannel as XMCH } from './platforms/quick-games/xiaomi';
export { UcChannel as UcCH } from './platforms/uc';
export { Web360Channel as Web360CH } from './platforms/web-360';
export { Web4399Channel as Web4399CH } from './platforms/web-4399';
export { WeixinChannel as WxCH } from './platforms/wechat/weixin';
export { WxCcChannel as WxCC } from './platforms/wechat/wx-cc';
export { WxVideoChannel as WxVideo } from './platforms/wechat/wx-video';
export { changeBanner } from './scenes/change-banner';
export { onEnterGame, onStartGame } from './scenes/game-scene';
export { closeSceneHome, openSceneHome } from './scenes/home-scene';
export { closeSceneOther, openSceneOther } from './scenes/other-scene';
export { closeSceneResult, openSceneResult } from './scenes/result-scene';
export { onBtnAdd } from './scenes/shortcut';
export { CheckIn } from './screens/check-in';
export { NativeAd, NativeAdHonor } from './screens/native-ad';
export { Navigate } from './screens/navigate';
export { QuickClick } from './screens/quick-click';
export { TurnTable } from './screens/turn-table';
export { VideoPop } from './screens/video-pop';
export { drawTurn, type WheelTurn } from './screens/wheel-spin';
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
export { SystemInfo as SystemInfoDB } from './settings/system-info';
export { type AdOptions, init } from './start/init';
