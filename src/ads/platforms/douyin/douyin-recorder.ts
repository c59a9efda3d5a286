import { clock } from '../../../engine';
import { ask, call } from '../../channel/host-calls';
import type { YesNo } from '../shared/host-services';
import { DouyinAdverts } from './douyin-adverts';

/** Seconds. */
const MAX_LENGTH = 300;
const CLIP_LENGTH = 120;
const MIN_SHARED_LENGTH = 5;

interface Recording {
  videoPath: string;
}

/** Records the screen while the game runs, and cuts the marked moments out for a share. */
export abstract class DouyinRecorder extends DouyinAdverts {
  gameRecorderManager: object | null = null;
  isRecording = false;
  recordingBeginTime = 0;
  recordingEndTime = 0;
  /** Whole seconds of the last recording. */
  recordTime = 0;
  clipIndexList: number[] = [];
  /** The last recording, or its clips once they are cut. */
  videoPath: string | null = null;
  /** The whole last recording. */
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

  /** A paused recording has to go on before it can stop. */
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

  /** Marks what has just happened. */
  recordClip(): void {
    const success = ({ index }: { index: number }) => this.clipIndexList.push(index);
    ask(this.gameRecorderManager, 'recordClip', { timeRange: [CLIP_LENGTH, 0], success });
  }

  /** Leaves only the marked moments of the last recording. */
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

  /** Shares the last recording. */
  override recordShare(answer?: YesNo): void {
    const { recordTime, videoPath } = this;
    if (!this.ch) answer?.(true);
    else if (recordTime < MIN_SHARED_LENGTH) this.showToast('录屏时间不足');
    else this.share(answer, 'video', { videoPath, withVideoId: true });
  }
}
