import { clock, loader } from '../../../engine';
import * as W from '../../../framework';
import type { ChannelBase } from '../../channel/channel-base';

/** What a shared card carries back to the game: a serial and which record was shared. */
export function shareQuery({ id }: W.ShareDB): string {
  const digits = Math.floor(10_000 * (0.1 + Math.random() / 2));
  return `&sn=${clock.wallClock()}${digits}&share_id=${id}`;
}

/** Platforms that do not tell how a share ended: the time that the player was away has to do. */
export interface ShareTimes extends ChannelBase {
  share_start_time: number;
  share_end_time: number;
}

/** Tells on the next return to the game how long the player was away. */
export function awaitReturn(channel: ShareTimes, returned: (away: number) => void): void {
  channel.share_start_time = clock.wallClock();
  channel.onShow(() => {
    channel.share_end_time = clock.wallClock();
    returned(channel.share_end_time - channel.share_start_time);
  });
}

const MIN_SHARE_TIME = 3000;
const MAX_SHARE_TIME = 5000;

/** Too short an absence shared nothing, a long one did something else. */
export const isShareTime = (away: number): boolean => away >= MIN_SHARE_TIME && away <= MAX_SHARE_TIME;

/** The first share never counts, a later one does after some time; then it starts anew. */
export function isSecondShare(channel: { share_num: number }, away: number): boolean {
  const counts = channel.share_num > 0 && away >= MIN_SHARE_TIME;
  if (channel.share_num === 0) channel.share_num = 1;
  else if (counts) channel.share_num = 0;
  return counts;
}

interface FileShares {
  /** Null before the file is loaded, and when it offers nothing. */
  shareData: W.ShareDB[] | null;
}

/** Loads the records that may be shared, once; `done` runs in every case. */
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

/** A card of the game's own list. Nothing is sent while the game has filled none. */
export function withListedCard(
  send: (card: { title: string; imageUrl: string; query: string }) => void,
): void {
  W.OperationManager.shareDataLoad(() => {
    const record = W.OperationManager.getOneShareData();
    if (record) send({ title: record.title, imageUrl: record.img_url, query: shareQuery(record) });
  });
}
