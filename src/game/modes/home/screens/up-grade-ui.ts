import * as FGUI from '../../../../fgui';
import { restButtons } from '../../../screens/rest-buttons';
import { ScreenBinders } from '../../../screens/screen-binders';
import { offerVideo } from '../../../screens/video-offer';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import type { HomeMode } from '../home-mode';

/** Offers stronger soldiers for a video. The run is paused meanwhile. */
export class UpGradeUI extends ScreenBinders.UpGrade.UpGradeUI {
  static instance: UpGradeUI | null = null;
  /** The level in which the offer was opened. It may be over when the video ends. */
  private build: HomeMode['build'] | undefined;

  override onConstruct(): void {
    GameData.pasue = true;
    this.build = MyS3D.g?.build;
    UpGradeUI.instance = this;
    // The buttons ignore touches for a moment, as the dialog opens under the finger that steers the crowd.
    restButtons(this.btn_close, this.btn_video);
    FGUI.onClick(this.btn_close, this, this.onBtnClose);
    FGUI.onClick(this.btn_video, this, this.onBtnVideo);
  }

  onBtnVideo(): void {
    offerVideo(this, (isOpen) => {
      // The level may have ended before the reward came.
      if (this.build && !this.build.over) {
        GameData.isup = true;
        MyS3D.g?.ResModel();
      }
      if (isOpen) this.onBtnClose();
    });
  }

  onBtnClose(): void {
    GameData.pasue = false;
    GameData.isOpenUI = false;
    UpGradeUI.instance = null;
    this.dispose();
  }
}
