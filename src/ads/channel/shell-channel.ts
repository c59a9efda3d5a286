import { clock, page } from '../../engine';
import { ChannelId } from '../settings/enums';
import { flags, layerState, switches } from '../settings/layer-state';
import { ChannelBase, type VideoAnswer } from './channel-base';
import { JSBridgeActions } from './shell-actions';
import { parseEventValue, toSwitchState, unwrapSwitchRecord, writeSwitches } from './switch-record';
import { isLost } from './video-silence';

type InterstitialAnswer = (shown: unknown) => void;

/** The phone app around the game: it plays the adverts, shows toasts, vibrates and knows the switches. */
export class ShellChannel extends ChannelBase {
  static PLUGIN_NAME = JSBridgeActions.PLUGIN_NAME;

  interstitial_time = 0;
  /** The shell plays one video at a time. */
  isRewardVideoCalling = false;
  private videoRequested = 0;

  readonly normalizeCustomSwitchData = unwrapSwitchRecord;
  readonly toNumberSwitch = toSwitchState;
  readonly parseEventValue = parseEventValue;

  /** For the shell to call. Nothing here may be reached by a name that comes from outside. */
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

  /** Answers true for a watched video, false for every other end. */
  override showVideoAd(answer: VideoAnswer): void {
    if (this.isRewardVideoCalling && !isLost(this.videoRequested)) {
      answer(false);
      return;
    }
    const requested = clock.wallClock();
    this.isRewardVideoCalling = true;
    this.videoRequested = requested;
    JSBridgeActions.showRewardVideoAdToKs(this, (rewarded) => {
      // The answer of a lost video says nothing of the one that runs by now.
      if (this.videoRequested === requested) this.isRewardVideoCalling = false;
      answer(rewarded === true);
    });
  }

  /** Takes the index alone, or an answer and the index. */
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

  /** The switches are final afterwards, also when the data was of no use. */
  applyCustomSwitch(data: unknown): void {
    try {
      writeSwitches(unwrapSwitchRecord(data), switches());
    } catch {
      // What was written before the fault stays, the defaults cover the rest.
    }
    layerState.onSwitchComp?.();
  }
}
