import * as W from '../../../framework';
import { call } from '../../channel/host-calls';
import { ServerFacade } from '../../server/server-facade';
import { param, switches } from '../../settings/layer-state';
import type { YesNo } from '../shared/host-services';
import { awaitReturn, initShareData, isSecondShare, shareQuery } from '../shared/shares';
import { sendCard, setMenuCard, standardShare } from './share-cards';
import { WeixinAdverts } from './weixin-adverts';

const FROM_FILE = 'yunwei';

/** Shares what a file offers, and judges whether a share counts. */
export abstract class WeixinShares extends WeixinAdverts {
  /** Null before the file is loaded, and when it offers nothing. */
  shareData: W.ShareDB[] | null = null;

  initShareData(done: () => void): void {
    initShareData(this, param().Wx.sharePath, done);
  }

  getOneShareData(): W.ShareDB {
    return W.Ran.one(this.shareData ?? []) ?? standardShare();
  }

  /** The share menu sends a record of the share file, unless the game names a title and a picture. */
  override setShareAppMessage(mode = FROM_FILE, title = '', image = ''): void {
    if (!this.ch) return;
    this.initShareData(() => {
      const record = this.getOneShareData();
      if (mode === FROM_FILE) setMenuCard(this.ch, record.title, record.img_url);
      else setMenuCard(this.ch, title, image);
    });
  }

  override share(answer?: YesNo): void {
    if (!this.ch) return;
    awaitReturn(this, () => answer?.(this.countShare()));
    this.sendRecord();
  }

  /** Counts by the time that the player was away. */
  share_old(answer?: YesNo): void {
    if (!this.ch) return;
    awaitReturn(this, (away) => answer?.(isSecondShare(this, away)));
    this.sendRecord();
  }

  override shareOther(answer?: YesNo, title = '', image = ''): void {
    if (!this.ch) return;
    awaitReturn(this, () => answer?.(this.countShare()));
    sendCard(this.ch, new W.ShareDB(0, title, image));
  }

  /** The card carries the player's code; who comes in by it counts as invited. */
  override shareInvite(returned?: () => void): void {
    if (!this.ch) return;
    if (returned) this.onShow(() => returned());
    this.sendRecord(`&ucode=${ServerFacade.get_ucode() ?? ''}`);
  }

  private sendRecord(more = ''): void {
    this.initShareData(() => {
      const record = this.getOneShareData();
      sendCard(this.ch, record, shareQuery(record) + more);
    });
  }

  /** By the operators' switch every share counts, every second one, or none. */
  private countShare(): boolean {
    const rule = switches().isShowShareNum;
    if (rule === 0) return true;
    const counts = rule === 1 && this.share_num > 0;
    this.share_num = counts ? 0 : this.share_num + 1;
    return counts;
  }

  addToFavorites(title = '', imageUrl = ''): void {
    call(this.ch, 'onAddToFavorites', () => ({ title, imageUrl }));
  }
}
