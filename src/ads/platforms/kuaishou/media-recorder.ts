import { clock } from '../../../engine';
import { ask, call } from '../../channel/host-calls';

const CLIP_TIME = 5000;

/** Records the game in short pieces and publishes them as a video. */
export class MediaRecorder {
  /** Of the last finished recording. */
  private recordVideoID: string | null = null;
  private manager: object | null = null;

  open(host: object | null): void {
    this.manager = call<object>(host, 'createMediaRecorder') ?? null;
    call(this.manager, 'onStart', () => {
      this.recordVideoID = null;
    });
    call(this.manager, 'onStop', ({ videoID }: { videoID: string }) => {
      this.recordVideoID = videoID;
      clock.clearAll(this);
    });
  }

  start(): void {
    call(this.manager, 'start');
  }

  stop(): void {
    call(this.manager, 'stop');
    clock.clearAll(this);
  }

  /** Records what happens next. */
  recordClip(): void {
    if (!this.manager) return;
    call(this.manager, 'resume');
    clock.once(CLIP_TIME, this, () => call(this.manager, 'pause'));
  }

  /** Answers nothing while there is no recording. */
  publish(answer?: (published: boolean) => void): void {
    if (this.recordVideoID === null) return;
    ask(this.manager, 'publishVideo', { callback: (error: unknown) => answer?.(!error) });
  }
}
