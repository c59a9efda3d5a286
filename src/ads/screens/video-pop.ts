import { clock } from '../../engine';
import * as FGUI from '../../fgui';
import { UIButton } from '../../ui';
import { showVideoAd } from '../flows/rewarded-video';
import { layerState, switches } from '../settings/layer-state';
import { openLayerScreen, requirePart, requirePath } from './layer-screen';

type VideoRequest = Parameters<typeof showVideoAd>;

/** Dialog that asks the player before a video is played. */
class VideoPopScreen extends FGUI.UIComp {
  btn_video: UIButton = null!;
  btn_no: UIButton | null = null;
  btn_close: UIButton | null = null;

  override onConstruct(): void {
    super.onConstruct();
    requirePart(this.btn_video, UIButton, '没有确认播放按钮或btn_video组件不是按钮');
    for (const button of [this.btn_no, this.btn_close]) {
      if (button) FGUI.onClick(button, this, () => this.dispose());
    }
  }

  /** Makes `btn_video` play the video. The dialog only closes after a reward: a failed video can be retried. */
  start([onReward, ...others]: VideoRequest): void {
    const rewarded = () => {
      clock.nextFrame(this, this.dispose);
      onReward?.();
    };
    FGUI.onClick(this.btn_video, this, () => showVideoAd(rewarded, ...others));
  }
}

export const VideoPop = {
  VideoPopPath: null as string | null,

  /** Plays a video. Asks the player first if the remote switches say so. */
  showVideoAd(
    onReward?: VideoRequest[0],
    onFail?: VideoRequest[1],
    onLoad?: VideoRequest[2],
    showToast?: VideoRequest[3],
    path?: string | null,
  ): void {
    const request: VideoRequest = [onReward, onFail, onLoad, showToast];
    if (switches().showVideoTip()) {
      const screen = requirePath(path || VideoPop.VideoPopPath);
      openLayerScreen(screen, VideoPopScreen, (opened) => opened.start(request), layerState.isOppoSub);
    } else showVideoAd(...request);
  },
};
