import { clock, loader } from '../../../engine';
import * as W from '../../../framework';
import type { ChannelBase } from '../../channel/channel-base';

/** Query parameters of a shared link: a serial number, and the id of the shared card (title and picture). */
export function shareQuery({ id }: W.ShareDB): string {
  const digits = Math.floor(10_000 * (0.1 + Math.random() / 2));
  return `&sn=${clock.wallClock()}${digits}&share_id=${id}`;
}

/**
 * Channel whose platform doesn't report whether the player has really shared the game. The channel guesses it from how
 * long the player was away.
 */
export interface ShareTimes extends ChannelBase {
  share_start_time: number;
  share_end_time: number;
}

/** Calls `returned` when the player next returns to the game, with the number of milliseconds that he was away. */
export function awaitReturn(channel: ShareTimes, returned: (away: number) => void): void {
  channel.share_start_time = clock.wallClock();
  channel.onShow(() => {
    channel.share_end_time = clock.wallClock();
    returned(channel.share_end_time - channel.share_start_time);
  });
}

const MIN_SHARE_TIME = 3000;
const MAX_SHARE_TIME = 5000;

/** Whether an absence of `away` ms counts as a share: long enough for sharing, but not much longer. */
export const isShareTime = (away: number): boolean => away >= MIN_SHARE_TIME && away <= MAX_SHARE_TIME;

/** Whether a share earns the reward: every second one does, if the player was away long enough. */
export function isSecondShare(channel: { share_num: number }, away: number): boolean {
  const counts = channel.share_num > 0 && away >= MIN_SHARE_TIME;
  if (channel.share_num === 0) channel.share_num = 1;
  else if (counts) channel.share_num = 0;
  return counts;
}

interface FileShares {
  /** Cards (title and picture) from the share file. Null until the file is loaded, and if no card in it is enabled. */
  shareData: W.ShareDB[] | null;
}

/** Loads the cards (title and picture) that players can share, unless already loaded. `done` runs in any case. */
export function initShareData(channel: FileShares, resource: number, done: () => void): void {
  const url = W.LM.Res(resource);
  if (!url || channel.shareData) {
    done();
    return;
  }
  const folder = url.split(W.ShareDB.JSON_RES_NAME)[0];
  loader.load(url, (content) => {
    const rows = (content as Record<string, W.ShareRow[]> | null)?.[W.ShareDB.JSON_KEY];
    const enabled = Array.isArray(rows) ? rows.filter((row) => row?.en === 1) : [];
    const records = enabled.map(W.ShareDB.creatByJson);
    for (const record of records) record.img_url = folder + record.img_url;
    if (records.length) channel.shareData = records;
    done();
  });
}

/** Passes a card (title and picture) from the game's own share list to `send`, unless the list is empty. */
export function withListedCard(
  send: (card: { title: string; imageUrl: string; query: string }) => void,
): void {
  W.OperationManager.shareDataLoad(() => {
    const record = W.OperationManager.getOneShareData();
    if (record) send({ title: record.title, imageUrl: record.img_url, query: shareQuery(record) });
  });
}
