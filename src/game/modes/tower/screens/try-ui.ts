import * as FGUI from '../../../../fgui';
import type * as W from '../../../../framework';
import { ModelPreview } from '../../../screens/preview/model-preview';
import { previewScreen } from '../../../screens/preview/preview-screen';
import { sizeBelowTitle } from '../../../screens/preview/size-below-title';
import { restButtons } from '../../../screens/rest-buttons';
import { ScreenBinders } from '../../../screens/screen-binders';
import { offerVideo } from '../../../screens/video-offer';
import { MyS3D } from '../../../shared/my-s3d';

/** Screen that offers a skin for the level that is about to start, in return for watching a video. */
export class TryUI extends previewScreen(ScreenBinders.Try.TryUI) {
  /** The level that is about to start. It may be over when the video ends. */
  private readonly build = MyS3D.tower?.build;
  /** The skin that is offered. */
  item: W.ItemRow | null = null;

  initData(skin: W.ItemRow): void {
    this.item = skin;
    // Blocks the buttons for a moment: the player has just pressed the start button at the same place.
    restButtons(this.btn_close, this.btn_video);
    this.showRole();
  }

  showRole(): void {
    const model = Number(this.item?.ml);
    if (!model) return;
    const bindButtons = () => {
      FGUI.onClick(this.btn_close, this, this.startRun);
      FGUI.onClick(this.btn_video, this, () => offerVideo(this, (isOpen) => this.wear(model, isOpen)));
    };
    this.preview ??= new ModelPreview(this);
    this.preview.show(model, bindButtons, sizeBelowTitle(model));
  }

  /** Puts the skin on the hero for this level only: nothing is saved. */
  private wear(model: number, isOpen: boolean): void {
    if (this.build && !this.build.over) MyS3D.tower?.role_sc?.changeModel(model);
    if (isOpen) this.startRun();
  }

  private startRun(): void {
    this.dispose();
    MyS3D.tower?.screen?.onBtnTower();
  }
}
