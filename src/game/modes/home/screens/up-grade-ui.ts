import * as Ad from '../../../../ads';
import * as FGUI from '../../../../fgui';
import { UIComponent, type UIObject } from '../../../../ui';
import { GameData } from '../../../run/game-data';
import { MyS3D } from '../../../run/my-s3d';

/** Offers stronger soldiers for a video. The run stands still meanwhile. */
export class UpGradeUI extends UIComponent {
  static readonly Path = 'res/atlas/fgui/UpGrade/Main';
  static instance: UpGradeUI | null = null;
  btn_close: UIObject | null = null;
  btn_video: UIObject | null = null;
  /** The level that the crowd runs in: a video may outlast it. */
  private readonly build = MyS3D.g?.build;

  override onConstruct(): void {
    GameData.pasue = true;
    UpGradeUI.instance = this;
    if (this.btn_close) FGUI.onClick(this.btn_close, this, this.onBtnClose);
    if (this.btn_video) FGUI.onClick(this.btn_video, this, this.onBtnVideo);
  }

  onBtnVideo(): void {
    Ad.showVideoAd(() => {
      if (this.disposed) return;
      if (this.build && !this.build.over) {
        GameData.isup = true;
        MyS3D.g?.ResModel();
      }
      this.onBtnClose();
    });
  }

  onBtnClose(): void {
    GameData.pasue = false;
    GameData.isOpenUI = false;
    UpGradeUI.instance = null;
    this.dispose();
  }
}
