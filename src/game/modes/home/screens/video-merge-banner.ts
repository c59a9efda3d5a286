import { clock } from '../../../../engine';
import * as W from '../../../../framework';
import { ScreenBinders } from '../../../screens/screen-binders';
import { UiUtils } from '../../../screens/utils/ui-utils';
import { Global } from '../../../settings/global';
import { SwitchM0 } from '../../../settings/switch-m0';
import { GameData } from '../../../shared/game-data';
import { Synthetic } from '../board/synthetic';

/** A frame shortens the remaining time of the automatic merge by at most this many milliseconds. */
const LONGEST_FRAME = 120;
const LEAST_FILLING = 0.01;

/** Button that sells the automatic merge for a video and then shows how much of its time is left. */
export class VideoMergeBanner extends ScreenBinders.Home.VideoMergeBanner {
  override onConstruct(): void {
    super.onConstruct();
    this.visible = !SwitchM0.is_close_merge;
    this.sp.visible = !SwitchM0.VideoIconStatus;
    this.showRunning(false);
  }

  /** Starts the countdown after the player has paid. */
  initData(): void {
    this.showRunning(true);
    GameData.Merge_time = SwitchM0.video_merge_time;
    this.showTime();
    clock.every(1, this, this.update);
  }

  update(): void {
    if (Global.isVideo) {
      GameData.is_Auto_Merge_Pause = true;
      return;
    }
    if (GameData.is_Auto_Merge_Pause) {
      GameData.is_Auto_Merge_Pause = false;
      Synthetic.AutoMerge();
    }
    if (!GameData.Auto_Merge) return;
    GameData.Merge_time -= Math.min(W.FPS.avg_d, LONGEST_FRAME);
    this.showTime();
    if (GameData.Merge_time > 0) return;
    GameData.Auto_Merge = false;
    this.showRunning(false);
    clock.clear(this, this.update);
  }

  override dispose(): void {
    GameData.Auto_Merge = false;
    super.dispose();
  }

  private showTime(): void {
    const { Merge_time } = GameData;
    this.lb_time.text = UiUtils.time3Countdown(Merge_time);
    this.plan.fillAmount = Math.max(LEAST_FILLING, Merge_time / SwitchM0.video_merge_time);
  }

  private showRunning(running: boolean): void {
    this.hc.index = running ? 1 : 0;
  }
}
