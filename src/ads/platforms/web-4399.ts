import type { VideoAnswer } from '../channel/channel-base';
import { call, run } from '../channel/host-calls';
import { AdResult, ChannelId } from '../settings/enums';
import { muteForVideo } from '../settings/sound-mutes';
import { HostChannel } from './shared/host-channel';
import type { YesNo } from './shared/host-services';
import { joinVideo, VideoRequest } from './shared/video-request';

const PLAYING = 10_000;
const WATCHED = 10_001;

export class Web4399Channel extends HostChannel {
  override get h(): ChannelId {
    return ChannelId.WEB_4399;
  }

  override init(platform: object | null): void {
    super.init(platform, { videoId: '' }, () => this.noteStart());
  }

  override post_default(): void {
    this.onShowAlways();
    this.onHide();
  }

  override share(answer?: YesNo): void {
    call(this.ch, 'share');
    answer?.(this.ch !== null);
  }

  override showVideoAd(answer: VideoAnswer): void {
    if (!this.ch) {
      answer(AdResult.onFail);
      return;
    }
    if (joinVideo(this, answer)) return;
    const request = new VideoRequest(this, answer, { onShown: () => muteForVideo(true) });
    const hear = (result?: { code?: number } | null) => {
      if (result?.code === PLAYING) request.opened();
      else request.end(result?.code === WATCHED ? AdResult.onSuccess : AdResult.onError);
    };
    run(this.ch, 'playAd', undefined, request.refused, hear);
  }
}
