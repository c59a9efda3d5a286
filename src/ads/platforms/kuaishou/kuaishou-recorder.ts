import { clock } from '../../../engine';
import { ask, call } from '../../channel/host-calls';
import { HostChannel } from '../shared/host-channel';
import type { YesNo } from '../shared/host-services';

const CLIP_TIME = 5000;

/** Records the game in short pieces and publishes them as a video. */
export abstract class KuaishouRecorder extends HostChannel {
  gameRecorderManager: object | null = null;
  /** Of the last finished recording. */
  recordVideoID: string | null = null;

  /** The recorder does nothing before somebody calls this. */
  getGameRecorderManager(): void {
    this.gameRecorderManager = call<object>(this.ch, 'createMediaRecorder') ?? null;
    call(this.gameRecorderManager, 'onStart', () => {
      this.recordVideoID = null;
    });
    call(this.gameRecorderManager, 'onStop', ({ videoID }: { videoID: string }) => {
      this.recordVideoID = videoID;
      clock.clearAll(this);
    });
  }

  override startGameRecorderManager(): void {
    call(this.gameRecorderManager, 'start');
  }

  override stopGameRecorderManager(): void {
    call(this.gameRecorderManager, 'stop');
    clock.clearAll(this);
  }

  /** Records what happens next. */
  recordClip(): void {
    if (!this.gameRecorderManager) return;
    call(this.gameRecorderManager, 'resume');
    clock.once(CLIP_TIME, this, () => call(this.gameRecorderManager, 'pause'));
  }

  /** Answers nothing while there is no recording. */
  override recordShare(answer?: YesNo): void {
    if (this.recordVideoID === null) return;
    const callback = (error: unknown) => answer?.(!error);
    ask(this.gameRecorderManager, 'publishVideo', { callback });
  }
}
