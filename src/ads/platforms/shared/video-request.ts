import { clock } from '../../../engine';
import type { VideoAnswer } from '../../channel/channel-base';
import { isLost } from '../../channel/video-silence';
import { AdResult } from '../../settings/enums';
import { muteForVideo } from '../../settings/sound-mutes';
import type { HostChannel } from './host-channel';

export interface RequestSteps {
  /** Run before the game hears of it. */
  onShown?: (() => void) | null;
  onRefused?: () => void;
  /** Said when the advert does not open. */
  refusal?: string;
  /** The game hears of the opening only if it has gone on by then. */
  opensUntold?: boolean;
}

/**
 * One request for a channel's video. Platforms tell what becomes of it in any order and more than once; the game hears
 * of one opening and one end.
 */
export class VideoRequest {
  readonly answer: VideoAnswer;
  opensUntold: boolean;
  private readonly requested = clock.wallClock();
  /** Whether the advert opens is known. A later error is not about this request. */
  private isSettled = false;

  constructor(
    private readonly channel: HostChannel,
    answer: VideoAnswer,
    private readonly steps: RequestSteps = {},
  ) {
    this.opensUntold = steps.opensUntold ?? false;
    // An earlier request that still waits fails when the video ends: only then may the game go on.
    const earlier = channel.videoRequest;
    this.answer = (result) => {
      answer(result);
      if (result !== AdResult.onLoad) earlier?.answer(AdResult.onError);
    };
    channel.videoRequest = this;
  }

  get isLost(): boolean {
    return isLost(this.requested);
  }

  /** It has ended, or a later one has taken the advert over. */
  get isOver(): boolean {
    return this.channel.videoRequest !== this;
  }

  /** The advert is on the screen. */
  readonly opened = (): void => {
    if (!this.settle()) return;
    this.steps.onShown?.();
    if (this.isLost || !this.opensUntold) this.answer(AdResult.onLoad);
  };

  /** No advert is to be had. */
  readonly refused = (): void => {
    if (!this.settle()) return;
    if (this.steps.refusal) this.channel.showToast(this.steps.refusal);
    this.steps.onRefused?.();
    this.end(AdResult.onError);
  };

  end(result: AdResult): void {
    if (this.isOver) return;
    this.channel.videoRequest = null;
    muteForVideo(false);
    this.answer(result);
  }

  private settle(): boolean {
    if (this.isOver || this.isSettled) return false;
    this.isSettled = true;
    return true;
  }
}
