import * as W from '../../../framework';
import { call } from '../../channel/host-calls';
import { ServerFacade } from '../../server/server-facade';
import { param, switches } from '../../settings/layer-state';
import type { YesNo } from '../shared/host-services';
import { awaitReturn, initShareData, isSecondShare, shareQuery } from '../shared/shares';
import { sendCard, setMenuCard, standardShare } from './share-cards';
import { WeixinAdverts } from './weixin-adverts';

const FROM_FILE = 'yunwei';

/** Shares cards (title and picture) from a file, and decides whether a share earns a reward. */
export abstract class WeixinShares extends WeixinAdverts {
  /** Cards from the share file. Null until the file is loaded, and if it contains none. */
  shareData: W.ShareDB[] | null = null;

  initShareData(done: () => void): void {
    initShareData(this, param().Wx.sharePath, done);
  }

  getOneShareData(): W.ShareDB {
    return W.Ran.one(this.shareData ?? []) ?? standardShare();
  }

  /**
   * Sets the card that the platform's share menu sends: by default a random one from the share file; with any other
   * `mode`, the given title and picture.
   */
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

  /** Shares a card. `answer` gets true for every second share, and only if the player was away long enough. */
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

  /** Shares a card with the player's invitation code. Players who open the game through this card count as invited. */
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

  /** Whether a share earns a reward. The remote switch `isShowShareNum` decides: 0 all, 1 every second, else none. */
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
