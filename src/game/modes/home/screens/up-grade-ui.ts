import * as FGUI from '../../../../fgui';
import { restButtons } from '../../../screens/rest-buttons';
import { ScreenBinders } from '../../../screens/screen-binders';
import { offerVideo } from '../../../screens/video-offer';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import type { HomeMode } from '../home-mode';

/** Offers stronger soldiers for a video. The run stands still meanwhile. */
export class UpGradeUI extends ScreenBinders.UpGrade.UpGradeUI {
  static instance: UpGradeUI | null = null;
  /** The level that the crowd runs in: a video may outlast it. */
  private build: HomeMode['build'] | undefined;

  override onConstruct(): void {
    GameData.pasue = true;
    this.build = MyS3D.g?.build;
    UpGradeUI.instance = this;
    // It opens under a thumb that leads the crowd.
    restButtons(this.btn_close, this.btn_video);
    FGUI.onClick(this.btn_close, this, this.onBtnClose);
    FGUI.onClick(this.btn_video, this, this.onBtnVideo);
  }

  onBtnVideo(): void {
    offerVideo(this, (isOpen) => {
      // The player may have gone on without waiting for the answer.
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
