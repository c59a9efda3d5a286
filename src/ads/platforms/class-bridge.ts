import { clock } from '../../engine';
import { ChannelBase, type VideoAnswer } from '../channel/channel-base';
import { call } from '../channel/host-calls';
import { passInterstitialGate } from '../channel/interstitial-gate';
import { NativeBridge } from '../channel/native-bridge';
import { AdResult, ChannelId } from '../settings/enums';
import { flags } from '../settings/layer-state';

const REWARDED = 'onVideoCompletion';

type InterstitialAnswer = ((shown: boolean) => void) | null;

/** Base class of the channels for native apps. To play an advert, the game calls a method of the app. */
abstract class ClassBridgeChannel extends ChannelBase {
  interstitial_time = 0;

  override init(platform: object | null): void {
    super.init(platform, { videoId: '' }, () => {
      flags().go_game_time = clock.wallClock();
    });
  }

  override showVideoAd(answer: VideoAnswer): void {
    const asked = NativeBridge.callWithBack('fetchRewardVideoAd', undefined, this, (reply) => {
      const { value } = (reply ?? {}) as { value?: unknown };
      answer(value === REWARDED ? AdResult.onSuccess : AdResult.onFail);
    });
    if (!asked) answer(AdResult.onError);
  }

  override showInterstitialAd(answer?: InterstitialAnswer, index = 0): void {
    if (passInterstitialGate(this)) this.tell(`fetchInterstitialAd${index || ''}`);
    else answer?.(false);
  }

  override showFullVideoAd(): void {
    if (passInterstitialGate(this)) this.tell('fetchFullVideoAd');
  }

  override openPrivacy(): void {
    this.tell('openPrivacy');
  }

  override openUserAgree(): void {
    this.tell('openUserAgree');
  }

  override vibrateShort(): void {
    if (flags().shake_switch !== 0) this.tell('getVibrate');
  }

  override vibrateLong(): void {
    this.vibrateShort();
  }

  private tell(method: string): void {
    call(NativeBridge.getBridge(), 'call', method);
  }
}

export class Android233Channel extends ClassBridgeChannel {
  override get h(): ChannelId {
    return ChannelId.Android_233;
  }

  /** Shows the app's only kind of interstitial. Other apps have several, selected by an `index`. */
  override showInterstitialAd(answer?: InterstitialAnswer): void {
    super.showInterstitialAd(answer);
  }
}

/** Channel for the iOS app, in which the names of methods with an argument end in a colon. */
export class IosKeshengChannel extends ClassBridgeChannel {
  override get h(): ChannelId {
    return ChannelId.IOS_KESHENG;
  }

  /** Shows a video. Its length doesn't count towards the minimum interval between interstitials. */
  override showVideoAd(answer: VideoAnswer): void {
    if (NativeBridge.getBridge()) answer(AdResult.onLoad);
    const start = clock.wallClock();
    super.showVideoAd((result) => {
      this.interstitial_time += clock.wallClock() - start;
      answer(result);
    });
  }

  override showBannerAd(): void {
    NativeBridge.callWithBack('fetchBannerAd:', { isShow: true });
  }

  override hideBannerAd(): void {
    NativeBridge.callWithBack('fetchBannerAd:', { isShow: false });
  }

  override showFeedAdToKs(isShow?: boolean, index = 0): void {
    NativeBridge.callWithBack('fetchFeedAd:', { isShow, index });
  }

  override showInterstitialAdToKs(index?: number, sceneName?: string): void {
    if (passInterstitialGate(this)) {
      NativeBridge.callWithBack('fetchInterstitialAd:', { index, sceneName });
    }
  }
}
