import { ChannelId } from '../settings/enums';
import { NativeBridge } from './native-bridge';

/** Name of the global variable that holds each platform's API object. */
export const HOST_GLOBALS: Partial<Record<ChannelId, string>> = {
  [ChannelId.WEIXIN]: 'wx',
  [ChannelId.QQ]: 'qq',
  [ChannelId.ZJ]: 'tt',
  [ChannelId.BAIDU]: 'swan',
  [ChannelId.VIVO]: 'qg',
  [ChannelId.OPPO]: 'qg',
  [ChannelId.HUAWEI]: 'qg',
  [ChannelId.HONOR]: 'qg',
  [ChannelId.XIAOMI]: 'qg',
  [ChannelId.KUAI]: 'ks',
  [ChannelId.UC]: 'uc',
  [ChannelId.MEIZU]: 'mz',
  [ChannelId.WX_VIDEO]: 'wx',
  [ChannelId.WEB_4399]: 'h5api',
  [ChannelId.WX_CC]: 'wx',
  [ChannelId.BILI]: 'bl',
  [ChannelId.ALIPAY]: 'my',
  [ChannelId.JD]: 'jd',
};

/** Object in the global variable `name`, or null. Don't keep the result: a script may set the variable later. */
export function pageGlobal(name: string): object | null {
  return (globalThis as unknown as Record<string, object | undefined>)[name] ?? null;
}

/** API object of the channel's platform if its global variable is called `name`, otherwise null. */
export function findHostNamed(name: string, channel: ChannelId): object | null {
  return HOST_GLOBALS[channel] === name ? pageGlobal(name) : null;
}

/** API object of the platform that the game runs on, or null if there is none. */
export function findHost(channel: ChannelId): object | null {
  if (channel === ChannelId.WEB_360) return findAdvertPair();
  if (channel === ChannelId.Android_233 || channel === ChannelId.IOS_KESHENG) return NativeBridge;
  const name = HOST_GLOBALS[channel];
  return name ? pageGlobal(name) : null;
}

function findAdvertPair(): object | null {
  const [MINIGAMEAD, REWARD_VIDEO_AD] = [pageGlobal('MINIGAMEAD'), pageGlobal('REWARD_VIDEO_AD')];
  return MINIGAMEAD && REWARD_VIDEO_AD ? { MINIGAMEAD, REWARD_VIDEO_AD } : null;
}
