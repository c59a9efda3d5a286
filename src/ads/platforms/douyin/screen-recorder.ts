import { clock } from '../../../engine';
import { ask, call } from '../../channel/host-calls';

/** Seconds. */
const MAX_LENGTH = 300;
const CLIP_LENGTH = 120;
export const MIN_SHARED_LENGTH = 5;

interface Recording {
  videoPath: string;
}

/** Records the screen while the game runs, and cuts the marked moments out for a share. */
export class ScreenRecorder {
  isRecording = false;
  /** Whole seconds of the last recording. */
  recordTime = 0;
  /** The last recording, or its clips once they are cut. */
  videoPath: string | null = null;
  /** The whole last recording. */
  private recordResp: Recording | null = null;
  private clipIndexList: number[] = [];
  private beginTime = 0;
  private manager: object | null = null;

  open(host: object | null): void {
    this.manager = call<object>(host, 'getGameRecorderManager') ?? null;
    call(this.manager, 'onStart', () => {
      this.isRecording = true;
      this.beginTime = clock.wallClock();
    });
    call(this.manager, 'onStop', (recording: Recording) => {
      this.recordResp = recording;
      this.videoPath = recording.videoPath;
      this.isRecording = false;
      this.recordTime = Math.floor((clock.wallClock() - this.beginTime) / 1000);
      this.clipVideo();
    });
  }

  start(): void {
    call(this.manager, 'start', { duration: MAX_LENGTH });
    this.clipIndexList = [];
  }

  /** A paused recording has to go on before it can stop. */
  stop(): void {
    this.resume();
    call(this.manager, 'stop');
  }

  pause(): void {
    call(this.manager, 'pause');
  }

  resume(): void {
    call(this.manager, 'resume');
  }

  /** Marks what has just happened. */
  recordClip(): void {
    const success = ({ index }: { index: number }) => this.clipIndexList.push(index);
    ask(this.manager, 'recordClip', { timeRange: [CLIP_LENGTH, 0], success });
  }

  /** Leaves only the marked moments of the last recording. */
  clipVideo(): void {
    ask(this.manager, 'clipVideo', {
      path: this.recordResp?.videoPath,
      clipRange: this.clipIndexList,
      success: ({ videoPath }: Recording) => {
        this.videoPath = videoPath;
      },
    });
  }
}
