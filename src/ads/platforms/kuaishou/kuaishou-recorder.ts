import { clock } from '../../../engine';
import { ask, call } from '../../channel/host-calls';
import { HostChannel } from '../shared/host-channel';
import type { YesNo } from '../shared/host-services';

const CLIP_TIME = 5000;

/** Records the game in short clips and publishes them as a video. */
export abstract class KuaishouRecorder extends HostChannel {
  gameRecorderManager: object | null = null;
  /** Id of the last finished recording. */
  recordVideoID: string | null = null;

  /** Creates the recorder. Without it, the other recorder functions do nothing. */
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

  /** Records the next `CLIP_TIME` milliseconds. */
  recordClip(): void {
    if (!this.gameRecorderManager) return;
    call(this.gameRecorderManager, 'resume');
    clock.once(CLIP_TIME, this, () => call(this.gameRecorderManager, 'pause'));
  }

  /** Publishes the last recording. If there is none, `answer` isn't called. */
  override recordShare(answer?: YesNo): void {
    if (this.recordVideoID === null) return;
    const callback = (error: unknown) => answer?.(!error);
    ask(this.gameRecorderManager, 'publishVideo', { callback });
  }
}
