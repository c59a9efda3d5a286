import { clock } from '../../../engine';
import type { VideoAnswer } from '../../channel/channel-base';
import { isLost } from '../../channel/video-silence';
import { AdResult } from '../../settings/enums';
import { muteForVideo } from '../../settings/sound-mutes';
import type { HostChannel } from './host-channel';

/** Milliseconds that an advert may take to load while the game waits for it. */
export const LOAD_PATIENCE = 5000;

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
  answer: VideoAnswer;
  opensUntold: boolean;
  /** The advert is being loaded: the platform was not asked to show it yet. */
  isLoading = false;
  private readonly requested = clock.wallClock();
  /** Whether the advert opens is known. A later error is not about this request. */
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

  /** Its advert takes so long to load that another try is worth it. */
  get isStuck(): boolean {
    return this.isLoading && clock.wallClock() - this.requested >= LOAD_PATIENCE;
  }

  /** It has ended, or a later one has taken the advert over. */
  get isOver(): boolean {
    return this.channel.videoRequest !== this;
  }

  /** The advert will pay whoever asked last. */
  passTo(answer: VideoAnswer): void {
    this.answer = inPlaceOf(this, answer);
    if (this.isSettled && !this.opensUntold) answer(AdResult.onLoad);
  }

  /** The game has gone on although the video may lie over it. */
  holdGame(): void {
    this.opensUntold = false;
    if (this.isSettled) this.answer(AdResult.onLoad);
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

/** An earlier request that still waits fails when the video ends: only then may the game go on. */
function inPlaceOf(request: VideoRequest | null, answer: VideoAnswer): VideoAnswer {
  const earlier = request?.answer;
  return (result) => {
    answer(result);
    if (result !== AdResult.onLoad) earlier?.(AdResult.onError);
  };
}

/**
 * Whether the platform shows an advert already, or is about to. It would refuse a second one, and the first would be
 * watched for nothing: so that one pays the new request.
 */
export function joinVideo({ videoRequest }: HostChannel, answer: VideoAnswer): boolean {
  if (!videoRequest || videoRequest.isStuck || videoRequest.isLost) return false;
  videoRequest.passTo(answer);
  return true;
}
