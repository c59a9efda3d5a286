import { clock, page } from '../../engine';
import { ChannelId } from '../settings/enums';
import { flags, layerState, switches } from '../settings/layer-state';
import { ChannelBase, type VideoAnswer } from './channel-base';
import { JSBridgeActions } from './shell-actions';
import { parseEventValue, toSwitchState, unwrapSwitchRecord, writeSwitches } from './switch-record';
import { isLost } from './video-silence';

type InterstitialAnswer = (shown: unknown) => void;

/** Channel for the native app around the game, which provides adverts, toasts, vibration and the remote switches. */
export class ShellChannel extends ChannelBase {
  static PLUGIN_NAME = JSBridgeActions.PLUGIN_NAME;

  interstitial_time = 0;
  /** True while a video plays; the native app can play only one at a time. */
  isRewardVideoCalling = false;
  private videoRequested = 0;

  readonly normalizeCustomSwitchData = unwrapSwitchRecord;
  readonly toNumberSwitch = toSwitchState;
  readonly parseEventValue = parseEventValue;

  /** Called by the native app. Does nothing, so that outside code can't run game functions by name. */
  static CallJS(_name: string, _data: unknown): void {}

  override get h(): ChannelId {
    return ChannelId.Android_KS;
  }

  override init(platform: object | null): void {
    super.init(platform, { videoId: '' }, () => {
      flags().go_game_time = clock.wallClock();
    });
    page.on('hide', this, () => this.leaveGame());
  }

  /** Plays a rewarded video; `answer` gets true if it was watched, otherwise false. */
  override showVideoAd(answer: VideoAnswer): void {
    if (this.isRewardVideoCalling && !isLost(this.videoRequested)) {
      answer(false);
      return;
    }
    const requested = clock.wallClock();
    this.isRewardVideoCalling = true;
    this.videoRequested = requested;
    JSBridgeActions.showRewardVideoAdToKs(this, (rewarded) => {
      // A late answer to an earlier video must not end the current one.
      if (this.videoRequested === requested) this.isRewardVideoCalling = false;
      answer(rewarded === true);
    });
  }

  /** Shows a full-screen advert. Can be called with `(index)` or with `(answer, index)`; `index` selects the advert. */
  override showInterstitialAd(
    ...request: [index?: number] | [answer: InterstitialAnswer | null, index: number | undefined]
  ): void {
    const [answer, index] = request.length === 2 ? request : [null, request[0]];
    JSBridgeActions.showInterstitialAdToKs(index ?? 0, this, answer);
  }

  override showFullVideoAd(): void {
    this.interstitial_time = clock.wallClock();
  }

  override showToast(text: string, _icon?: string, ms?: number): void {
    JSBridgeActions.showToast(text, ms);
  }

  override vibrateShort(): void {
    JSBridgeActions.getVibrate();
  }

  override requestCustomData(): void {
    JSBridgeActions.getCustomSwitch(this, this.applyCustomSwitch);
  }

  /** Applies the switch data that the native app sent, then calls `onSwitchComp`, even if the data was unusable. */
  applyCustomSwitch(data: unknown): void {
    try {
      writeSwitches(unwrapSwitchRecord(data), switches());
    } catch {
      // Switches written before the error stay; the others keep their defaults.
    }
    layerState.onSwitchComp?.();
  }
}
