import { ChannelId } from '../../settings/enums';
import { isWithoutAdverts, param } from '../../settings/layer-state';
import { tryHost, type YesNo } from '../shared/host-services';
import { awaitReturn, isSecondShare, shareQuery } from '../shared/shares';
import { sendCard, setMenuCard, standardShare } from './share-cards';
import { WechatChannel } from './wechat-channel';

/** Videos and shares only. */
export class WxVideoChannel extends WechatChannel {
  override get h(): ChannelId {
    return ChannelId.WX_VIDEO;
  }

  override init(platform: object | null): void {
    super.init(platform, { videoId: param().Wx.videoId }, () => {
      this.getSystem();
      this.getLaunchOptions();
      this.onShowAlways();
      if (!isWithoutAdverts()) this.createVideoAd();
      this.onHide();
      this.noteStart();
    });
  }

  override setShareAppMessage(): void {
    const { title, img_url } = standardShare();
    setMenuCard(this.ch, title, img_url);
  }

  override share(answer?: YesNo): void {
    if (!this.ch) return;
    awaitReturn(this, (away) => answer?.(isSecondShare(this, away)));
    const card = standardShare();
    sendCard(this.ch, card, shareQuery(card));
  }

  override getUserInfo(answer?: YesNo): void {
    this.readUserInfo(answer);
  }

  override requestSubscribeMessage(tmplIds?: string[]): void {
    tryHost(this.ch, 'requestSubscribeMessage', { tmplIds });
  }
}
