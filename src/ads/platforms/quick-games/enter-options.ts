import { clock } from '../../../engine';
import { call } from '../../channel/host-calls';
import type { Entry, LaunchOptions } from '../../channel/launch';
import { isValue, keepLaunch } from '../../channel/launch';
import { showVideoAd } from '../../flows/rewarded-video';
import { flags, switches } from '../../settings/layer-state';
import type { QuickGameChannel } from './quick-game-channel';

interface EnterOptions extends LaunchOptions {
  type?: string;
  referrerInfo?: { appId?: string; extraData?: Record<string, unknown> } | null;
}

type LaunchFlag = 'is_oppo_ad' | 'is_vivo_ad';

const MOST_VIDEOS = 10;

/** Reads a number of videos from a launch link. Anybody can write such a link, so invalid numbers become 0. */
function videoCount(sent: unknown): number {
  const count = Number(sent);
  return Number.isInteger(count) && count >= 0 && count <= MOST_VIDEOS ? count : 0;
}

/** Reads how the player opened the game. If he came through an advert that requests videos, plays these videos. */
export function readEnterOptions(channel: QuickGameChannel, launchedBy: LaunchFlag): void {
  const options = call<EnterOptions>(channel.ch, 'getEnterOptionsSync');
  if (!options) return;
  keepLaunch(channel.db, options);
  const query = options.query ?? {};
  if (query.ucode) flags().share_ucode = query.ucode as string;
  const videos = launchedBy === 'is_oppo_ad' ? oppoVideos(query) : vivoVideos(query, options);
  if (videos === null) return;
  flags().ad_video_num = videoCount(videos.count);
  if (!videos.plays) return;
  flags()[launchedBy] = true;
  showLaunchVideos(channel, launchedBy);
}

/** Reads the launch options again at each return to the game, until the player has come through an advert. */
export function hearEnterOptions(channel: QuickGameChannel, launchedBy: LaunchFlag): void {
  channel.onShowAlways(() => {
    if (flags()[launchedBy]) return;
    readEnterOptions(channel, launchedBy);
    switches().refreshSwitch();
  });
}

interface LaunchVideos {
  count: unknown;
  plays: boolean;
}

function oppoVideos(query: NonNullable<Entry['query']>): LaunchVideos | null {
  return isValue(query.oppo_type, 1) ? { count: query.oppo_video_num, plays: true } : null;
}

function vivoVideos(query: NonNullable<Entry['query']>, { referrerInfo }: EnterOptions): LaunchVideos | null {
  const extra = query.type === 'ad' ? referrerInfo?.extraData : null;
  return extra ? { count: extra.vivo_video_num, plays: isValue(extra.vivo_type, 1) } : null;
}

/** Plays the remaining videos that the launch link requested, each one frame after the end of the previous one. */
export function showLaunchVideos(channel: QuickGameChannel, launchedBy: LaunchFlag): void {
  if (!flags()[launchedBy] || flags().ad_video_num <= 0) return;
  flags().ad_video_num -= 1;
  const next = () => clock.nextFrame(channel, () => showLaunchVideos(channel, launchedBy));
  showVideoAd(next, next, null, false);
}
