import { ChannelId } from '../../settings/enums';
import { isWithoutAdverts, param } from '../../settings/layer-state';
import { tryHost, type YesNo } from '../shared/host-services';
import { isSecondShare } from '../shared/shares';
import { setStandardMenuCard, shareStandardCard } from './share-cards';
import { WechatChannel } from './wechat-channel';

/** WeChat channel that offers only videos and shares. */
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
    setStandardMenuCard(this.ch);
  }

  override share(answer?: YesNo): void {
    shareStandardCard(this, (away) => answer?.(isSecondShare(this, away)));
  }

  override getUserInfo(answer?: YesNo): void {
    this.readUserInfo(answer);
  }

  override requestSubscribeMessage(tmplIds?: string[]): void {
    tryHost(this.ch, 'requestSubscribeMessage', { tmplIds });
  }
}
