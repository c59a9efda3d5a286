import type { VideoAnswer } from '../channel/channel-base';
import { call, run } from '../channel/host-calls';
import { AdResult, ChannelId } from '../settings/enums';
import { muteForVideo } from '../settings/sound-mutes';
import { HostChannel } from './shared/host-channel';
import type { YesNo } from './shared/host-services';

const PLAYING = 10_000;
const WATCHED = 10_001;

export class Web4399Channel extends HostChannel {
  override get h(): ChannelId {
    return ChannelId.WEB_4399;
  }

  override init(platform: object | null): void {
    super.init(platform, { videoId: '' }, () => this.noteStart());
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
    const hear = ({ code }: { code: number }) => {
      muteForVideo(code === PLAYING);
      if (code === PLAYING) answer(AdResult.onLoad);
      else answer(code === WATCHED ? AdResult.onSuccess : AdResult.onError);
    };
    run(this.ch, 'playAd', undefined, () => answer(AdResult.onError), hear);
  }
}
