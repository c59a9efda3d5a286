import { MainChannel } from '../channel/main-channel';
import { ChannelId } from '../settings/enums';

/** Shows a short message over the game for `ms` milliseconds. The channel has defaults for `icon` and `ms`. */
export function showToast(text: string, icon?: string, ms?: number): void {
  const channel = MainChannel.mainCH;
  if (channel.h === ChannelId.XIAOMI) channel.showToast(text);
  else channel.showToast(text, icon, ms);
}

export function vibrateShort(kind = 'light'): void {
  MainChannel.mainCH.vibrateShort(kind);
}
