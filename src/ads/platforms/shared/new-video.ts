import type { VideoAnswer } from '../../channel/channel-base';
import { run } from '../../channel/host-calls';
import { AdResult } from '../../settings/enums';
import { hearInstead, makeAdvert } from './adverts';
import type { HostChannel } from './host-channel';
import { answerVideo, takeVideo } from './rewarded-video';

interface NewVideo {
  maker?: string;
  /** Has to be told to load. */
  loads?: boolean;
  /** Adds what tells the end; `end` counts once. */
  hearEnd: (advert: object, end: (result: AdResult) => void) => void;
}

/** For platforms that make a video for each request. */
export function playNewVideo(
  channel: HostChannel,
  answer: VideoAnswer,
  options: object,
  { maker, loads, hearEnd }: NewVideo,
): void {
  const advert = makeAdvert(channel.ch, maker ?? 'createRewardedVideoAd', options);
  channel.videoAd = advert;
  const taken = takeVideo(channel, answer);
  const end = (result: AdResult) => {
    if (channel.videoCallback === taken) answerVideo(channel, result);
  };
  const fail = () => end(AdResult.onError);
  if (!advert) {
    fail();
    return;
  }
  // Some platforms hand out the same advert again, with the listeners of the last request.
  hearInstead(advert, 'Load', () => {
    channel.db.videoEnable = true;
    run(advert, 'show', undefined, fail);
  });
  hearInstead(advert, 'Error', fail);
  hearEnd(advert, end);
  if (loads) run(advert, 'load', undefined, fail);
}
