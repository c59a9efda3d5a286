import { clock } from '../../../engine';
import { ask, call } from '../../channel/host-calls';
import type { YesNo } from '../shared/host-services';
import { DouyinAdverts } from './douyin-adverts';

/** Lengths of recordings, in seconds. */
const MAX_LENGTH = 300;
const CLIP_LENGTH = 120;
const MIN_SHARED_LENGTH = 5;

interface Recording {
  videoPath: string;
}

/** Records the screen during a game, and cuts the recording down to the marked moments for sharing. */
export abstract class DouyinRecorder extends DouyinAdverts {
  gameRecorderManager: object | null = null;
  isRecording = false;
  recordingBeginTime = 0;
  recordingEndTime = 0;
  /** Length of the last recording in whole seconds. */
  recordTime = 0;
  clipIndexList: number[] = [];
  /** File of the last recording, or of its clips once they have been cut. */
  videoPath: string | null = null;
  /** The last recording, uncut. */
  recordResp: Recording | null = null;

  abstract override share(answer?: YesNo, channel?: string, extra?: object): void;

  getGameRecorderManager(): void {
    this.gameRecorderManager = call<object>(this.ch, 'getGameRecorderManager') ?? null;
    call(this.gameRecorderManager, 'onStart', () => {
      this.isRecording = true;
      this.recordingBeginTime = clock.wallClock();
    });
    call(this.gameRecorderManager, 'onStop', (recording: Recording) => {
      this.recordResp = recording;
      this.videoPath = recording.videoPath;
      this.isRecording = false;
      this.recordingEndTime = clock.wallClock();
      this.clipVideo();
    });
  }

  override startGameRecorderManager(): void {
    call(this.gameRecorderManager, 'start', { duration: MAX_LENGTH });
    this.clipIndexList = [];
  }

  /** Stops the recording. Resumes it first, as a paused one can't be stopped. */
  override stopGameRecorderManager(): void {
    this.resumeGameRecorderManager();
    call(this.gameRecorderManager, 'stop');
    clock.clearAll(this);
  }

  override pauseGameRecorderManager(): void {
    call(this.gameRecorderManager, 'pause');
  }

  override resumeGameRecorderManager(): void {
    call(this.gameRecorderManager, 'resume');
  }

  /** Marks the last `CLIP_LENGTH` seconds as a clip. */
  recordClip(): void {
    const success = ({ index }: { index: number }) => this.clipIndexList.push(index);
    ask(this.gameRecorderManager, 'recordClip', { timeRange: [CLIP_LENGTH, 0], success });
  }

  /** Cuts the last recording down to its marked clips. */
  clipVideo(): void {
    this.recordTime = Math.floor((this.recordingEndTime - this.recordingBeginTime) / 1000);
    ask(this.gameRecorderManager, 'clipVideo', {
      path: this.recordResp?.videoPath,
      clipRange: this.clipIndexList,
      success: ({ videoPath }: Recording) => {
        this.videoPath = videoPath;
      },
    });
  }

  /** Shares the last recording if it is long enough. */
  override recordShare(answer?: YesNo): void {
    const { recordTime, videoPath } = this;
    if (!this.ch) answer?.(true);
    else if (recordTime < MIN_SHARED_LENGTH) this.showToast('录屏时间不足');
    else this.share(answer, 'video', { videoPath, withVideoId: true });
  }
}
