import { clock } from '../../../engine';
import type { VideoAnswer } from '../../channel/channel-base';
import { isLost } from '../../channel/video-silence';
import { AdResult } from '../../settings/enums';
import { muteForVideo } from '../../settings/sound-mutes';
import type { HostChannel } from './host-channel';

/** Milliseconds for which the game waits for an advert to load. */
export const LOAD_PATIENCE = 5000;

export interface RequestSteps {
  /** Called before the game is notified: `onShown` when the advert has opened, `onRefused` when it can't be shown. */
  onShown?: (() => void) | null;
  onRefused?: () => void;
  /** Message to the player if the advert doesn't open. */
  refusal?: string;
  /** If true, the game isn't notified when the video opens, unless the video already counted as lost. */
  opensUntold?: boolean;
}

/**
 * One request for a channel's video. Platforms fire events in any order and repeatedly; the game is notified of only
 * one opening and one end.
 */
export class VideoRequest {
  answer: VideoAnswer;
  opensUntold: boolean;
  /** True while the advert is still loading and can't be shown yet. */
  isLoading = false;
  private readonly requested = clock.wallClock();
  /** True once the advert has opened or has failed to open. Later errors don't concern this request. */
  private isSettled = false;

  constructor(
    private readonly channel: HostChannel,
    answer: VideoAnswer,
    private readonly steps: RequestSteps = {},
  ) {
    this.opensUntold = steps.opensUntold ?? false;
    this.answer = inPlaceOf(channel.videoRequest, answer);
    channel.videoRequest = this;
  }

  get isLost(): boolean {
    return isLost(this.requested);
  }

  /** True if the advert has been loading for so long that a new request is worthwhile. */
  get isStuck(): boolean {
    return this.isLoading && clock.wallClock() - this.requested >= LOAD_PATIENCE;
  }

  /** True if the request has ended or was replaced by a later one. */
  get isOver(): boolean {
    return this.channel.videoRequest !== this;
  }

  /** Passes the video on to a later request: `answer` gets the result, this request's own callback gets a failure. */
  passTo(answer: VideoAnswer): void {
    this.answer = inPlaceOf(this, answer);
    if (this.isSettled && !this.opensUntold) answer(AdResult.onLoad);
  }

  /** Pauses the game again if it was resumed although the video may still be open. */
  holdGame(): void {
    this.opensUntold = false;
    if (this.isSettled) this.answer(AdResult.onLoad);
  }

  /** Call when the advert is on the screen. */
  readonly opened = (): void => {
    if (!this.settle()) return;
    this.steps.onShown?.();
    if (this.isLost || !this.opensUntold) this.answer(AdResult.onLoad);
  };

  /** Call when there is no advert to show. */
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

/**
 * Combines the callbacks of two requests: the new one gets the result, the earlier one a failure. The earlier callback
 * runs only when the video has ended, because it resumes the game.
 */
function inPlaceOf(request: VideoRequest | null, answer: VideoAnswer): VideoAnswer {
  const earlier = request?.answer;
  return (result) => {
    answer(result);
    if (result !== AdResult.onLoad) earlier?.(AdResult.onError);
  };
}

/**
 * If a video is already open or loading, `answer` gets its result; otherwise returns false. The platform would refuse a
 * second video, and the first would be watched without a reward.
 */
export function joinVideo({ videoRequest }: HostChannel, answer: VideoAnswer): boolean {
  if (!videoRequest || videoRequest.isStuck || videoRequest.isLost) return false;
  videoRequest.passTo(answer);
  return true;
}
