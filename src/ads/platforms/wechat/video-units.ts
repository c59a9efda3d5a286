import { clock, shuffle } from '../../../engine';
import * as W from '../../../framework';
import type { VideoAnswer } from '../../channel/channel-base';
import { call, has, run } from '../../channel/host-calls';
import { AdResult } from '../../settings/enums';
import { OpenDataChannel } from '../shared/open-data-channel';
import { isSecondTap, makeNextVideo, makeVideo, showVideo } from '../shared/rewarded-video';
import type { VideoRequest } from '../shared/video-request';

/** Milliseconds for which a request waits for the next advert unit. */
const PATIENCE = 5000;
/** Error code: the platform has no advert to show. */
const NO_ADVERT = 1004;

const SHARE_REFUSALS = [
  '请分享到不同的群，谢谢',
  '请分享到真实的群，谢谢',
  ' 请分享到不同的好友，谢谢',
  '分享失败，请分享到不同的群',
];

type NoFill = () => void;

/**
 * Channel that uses several advert units for videos in turn. If neither the current unit nor the next one has a video,
 * the player earns the reward by sharing the game.
 */
export abstract class VideoUnitsChannel extends OpenDataChannel {
  videoId: string[] = [];
  unitIdIndex = 0;
  show_video_time = 0;
  /** Ends the video request that is waiting for the next advert unit; null if there is none. */
  private giveUp: (() => void) | null = null;

  initVideoId(): void {
    shuffle(this.videoId);
  }

  /** Creates the video advert for the current advert unit. `noFill` runs if the platform has no advert to show. */
  override createVideoAd(noFill?: NoFill): void {
    if (!this.ch) return;
    makeVideo(
      this,
      { adUnitId: this.videoId[this.unitIdIndex], multiton: true },
      {
        loads: true,
        retries: true,
        onClose: (watched) => {
          if (watched) this.videoWatched();
        },
        onError: (error) => {
          if (error?.errCode === NO_ADVERT) noFill?.();
        },
      },
    );
  }

  /** Replaces the video advert with one from the next advert unit. */
  reCreateVideoAd(noFill?: NoFill): void {
    makeNextVideo(this, this.videoId, noFill);
  }

  /** Shows a video. A second tap right after the first is ignored. */
  override showVideoAd(answer: VideoAnswer, showToast = true): void {
    if (isSecondTap(this)) return;
    this.giveUp?.();
    if (this.ch && this.videoAd) this.muteGame(true);
    showVideo(this, answer, {
      alone: true,
      missing: showToast ? '暂无广告' : '',
      // Mute again: if the video opens late, the game's sound is already back on.
      onShown: () => this.muteGame(true),
      open: (request) =>
        run(this.videoAd, 'show', request.opened, () => this.tryNextUnit(showToast, request)),
    });
  }

  protected muteGame(_on: boolean): void {}
  protected videoWatched(): void {}

  /**
   * Loads a video from the next advert unit for the player's next tap. The current request fails, unless the player
   * earns the reward by sharing the game.
   */
  private tryNextUnit(showToast: boolean, request: VideoRequest): void {
    const end = () => {
      if (this.giveUp !== end) return;
      this.giveUp = null;
      clock.clearAll(end);
      request.refused();
    };
    this.giveUp = end;
    clock.once(PATIENCE, end, end);
    this.reCreateVideoAd(() => {
      if (this.giveUp === end) this.shareInstead(end, request);
    });
    this.muteGame(false);
    this.db.videoEnable = false;
    if (showToast) this.showToast('暂无广告，请稍后再试');
    if (!this.videoAd) {
      end();
      return;
    }
    call(this.videoAd, 'onLoad', end);
    call(this.videoAd, 'onError', (error?: { errCode?: number }) => {
      if (error?.errCode !== NO_ADVERT) end();
    });
  }

  private shareInstead(end: () => void, request: VideoRequest): void {
    if (!has(this.ch, 'shareAppMessage')) {
      end();
      return;
    }
    clock.clearAll(end);
    this.share((shared: boolean) => {
      // A later request may have replaced this one.
      if (this.giveUp !== end) return;
      this.showToast(shared ? '恭喜分享成功！' : W.Ran.one(SHARE_REFUSALS)!);
      if (shared) request.end(AdResult.onSuccess);
      end();
    });
  }
}
