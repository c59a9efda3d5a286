import * as W from '../../../framework';
import { ask, call } from '../../channel/host-calls';
import { param } from '../../settings/layer-state';
import { isLandscape } from '../../settings/screen';
import { awaitReturn, type ShareTimes, shareQuery } from '../shared/shares';

type Host = object | null;

/** Title and picture to share if no share file provides any. */
export const standardShare = (): W.ShareDB => new W.ShareDB(0, param().Wx.shareTitle, param().Wx.img_url);

/** Sets the title and picture that the platform's own share menu sends. */
export function setMenuCard(host: Host, title: string, imageUrl: string): void {
  call(host, 'onShareAppMessage', () => ({ title, imageUrl }));
}

export function setStandardMenuCard(host: Host): void {
  const { title, img_url } = standardShare();
  setMenuCard(host, title, img_url);
}

export function openShareMenu(host: Host): void {
  ask(host, 'showShareMenu', { withShareTicket: false, menus: ['shareAppMessage', 'shareTimeline'] });
}

export function sendCard(host: Host, { title, img_url: imageUrl }: W.ShareDB, query?: string): void {
  ask(host, 'shareAppMessage', query ? { title, imageUrl, query } : { title, imageUrl });
}

/** Shares the standard title and picture. When the player returns, `returned` gets how long he was away, in ms. */
export function shareStandardCard(channel: ShareTimes, returned: (away: number) => void): void {
  if (!channel.ch) return;
  awaitReturn(channel, returned);
  const card = standardShare();
  sendCard(channel.ch, card, shareQuery(card));
}

/** Opens a menu in which the player can send or save the share picture. */
export function openImageMenu(host: Host): void {
  const style = isLandscape() ? 'v2' : 'default';
  ask(host, 'downloadFile', {
    url: param().Wx.img_url,
    success: ({ tempFilePath: path }: { tempFilePath: string }) =>
      ask(host, 'showShareImageMenu', { path, style, needShowEntrance: true }),
  });
}
