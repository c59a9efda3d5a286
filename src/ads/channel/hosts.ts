import { ChannelId } from '../settings/enums';
import { NativeBridge } from './native-bridge';

/** Under which name a platform's page offers the platform's object. */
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

/** Something that the page around the game may offer, looked up at each call: it can come late or be missing. */
export function pageGlobal(name: string): object | null {
  return (globalThis as unknown as Record<string, object | undefined>)[name] ?? null;
}

/** The platform's object, if the channel's page has it under this name. Reads the global of no other channel. */
export function findHostNamed(name: string, channel: ChannelId): object | null {
  return HOST_GLOBALS[channel] === name ? pageGlobal(name) : null;
}

/** The object of the platform that the game runs on. Reads no other platform's global. */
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
