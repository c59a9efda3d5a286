import { clock } from '../../engine';
import { ChannelBase, type VideoAnswer } from '../channel/channel-base';
import { call, read, run } from '../channel/host-calls';
import { pageGlobal } from '../channel/hosts';
import { interstitialDue } from '../channel/interstitial-gate';
import { AdResult, ChannelId } from '../settings/enums';
import { flags, param } from '../settings/layer-state';

type Part = 'adapter' | 'advertising' | 'toast';

/** Object of the SDK that the web page loads, or null. Don't keep the result: the SDK may load late. */
const kit = (part: Part): object | null => read(pageGlobal('overseas'), part);

/** Douyin's overseas channel. Uses an SDK that the web page loads, instead of an API object of the platform. */
export class DouyinOverseasChannel extends ChannelBase {
  interstitial_time = 0;

  override get h(): ChannelId {
    return ChannelId.ZJ_HW;
  }

  override init(): void {
    const { videoId, bannerId, insertId } = param().TT;
    super.init(null, { videoId, bannerId, insertId }, () => {});
  }

  override showVideoAd(answer: VideoAnswer, _showToast?: boolean, onShown?: (() => void) | null): void {
    const done = () => {
      onShown?.();
      answer(AdResult.onSuccess);
    };
    const fail = () => answer(AdResult.onError);
    run(kit('advertising'), 'showReward', undefined, fail, done, fail);
  }

  /** Shows an interstitial. The minimum interval until the next one starts when this one ends. */
  override showInterstitialAd(
    answer?: ((result: AdResult | false) => void) | null,
    force = false,
    afterFail?: (() => void) | null,
    onShown?: () => void,
  ): void {
    if (!force && !interstitialDue(this.interstitial_time)) {
      answer?.(false);
      return;
    }
    const done = () => {
      onShown?.();
      this.interstitial_time = clock.wallClock();
      answer?.(AdResult.onSuccess);
    };
    const fail = () => {
      answer?.(AdResult.onError);
      afterFail?.();
    };
    run(kit('advertising'), 'showInterstitial', undefined, fail, done, fail);
  }

  override vibrateShort(): void {
    if (flags().shake_switch !== 0) call(kit('adapter'), 'shortVibrate');
  }

  override vibrateLong(): void {
    if (flags().shake_switch !== 0) call(kit('adapter'), 'longVibrate');
  }

  override showToast(text: string): void {
    call(kit('toast'), 'show', text);
  }
}
