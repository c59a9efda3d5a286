import { MainChannel } from '../channel/main-channel';
import { ChannelId } from '../settings/enums';
import { RuntimeFlags } from '../settings/runtime-flags';
import { DyAttribution, WxAttribution } from './conversion-reporters';
import { KsAttribution, KsEvent } from './kuaishou-reporter';

/** Functions that start the reports to advertising platforms. Each does nothing if the game runs on another one. */
export const attributionStarts = [
  (channel: ChannelId): void => DyAttribution.initDyzt(channel),
  (channel: ChannelId): void => KsAttribution.initKszt(channel),
  (channel: ChannelId): void => WxAttribution.initDyzt(channel),
];

/** Reports to the advertising platform that a new player has registered. Only the first call sends a report. */
export function reportRegistration(): void {
  if (!RuntimeFlags.is_new_user) return;
  RuntimeFlags.is_new_user = false;
  const channel = MainChannel.mainCH.h;
  if (channel === ChannelId.ZJ) DyAttribution.dyReport('active_register');
  else if (channel === ChannelId.WEIXIN) WxAttribution.dyReport('active_register');
  else if (channel === ChannelId.KUAI) KsAttribution.ksReport(KsEvent.active_register);
}

/** Reports a fully watched video to the platform's advertising service. */
export function reportVideo(channel: ChannelId): void {
  if (channel === ChannelId.WEIXIN) WxAttribution.gameAddReport();
  if (channel !== ChannelId.ZJ) return;
  DyAttribution.dyReport('lt_roi');
  DyAttribution.dyReport('ltv_roi_7d');
  DyAttribution.gameAddReport();
}
