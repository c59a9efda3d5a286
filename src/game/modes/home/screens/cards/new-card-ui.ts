import { stage } from '../../../../../display';
import { Vec3 } from '../../../../../engine';
import * as FGUI from '../../../../../fgui';
import * as W from '../../../../../framework';
import type { RoleTemp } from '../../../../data/design-rows';
import { MyDramaTemp } from '../../../../data/my-drama-temp';
import { FAR, NEAR } from '../../../../data/soldier-types';
import { ModelPreview } from '../../../../screens/preview/model-preview';
import { previewScreen } from '../../../../screens/preview/preview-screen';
import { ScreenBinders } from '../../../../screens/screen-binders';
import { offerVideo } from '../../../../screens/video-offer';
import { MyS3D } from '../../../../shared/my-s3d';
import { takeSuperSoldier } from '../../board/super-soldiers';

/** Super soldiers are this many times as strong as the best soldier of their type. */
const STRONGER = 2;
/** Ambient light for the super soldier, whose bright golden material would look flat in the usual light. */
const GOLDEN_AMBIENT = 0.2;
/** Scale of the soldier, and the screen height below which he is shown smaller: his crown would touch the title. */
const SIZE = 1.7;
const ROOMY = 1200;

/** Offers a super soldier, melee or ranged, for a video. */
export class NewCardUI extends previewScreen(ScreenBinders.NewCard.NewCardUI) {
  role_temp: RoleTemp | null = null;

  override onConstruct(): void {
    const type = W.Ran.int(FAR, NEAR);
    const row = MyDramaTemp.role_temp_list.filter(({ ty }) => ty === type).pop()!;
    this.role_temp = row;
    this.lb_hp.text = String(STRONGER * row.hp);
    this.lb_atk.text = String(STRONGER * row.atk);
    this.showRole();
  }

  showRole(): void {
    if (!this.role_temp) return;
    // The id of a super soldier's model follows that of his type's best soldier.
    const rid = this.role_temp.rid + 1;
    this.preview ??= new ModelPreview(this, {
      camera: new Vec3(0, 0, 8),
      ground: -1.6,
      size: SIZE * Math.min(1, stage.height / ROOMY),
      ambient: GOLDEN_AMBIENT,
    });
    this.preview.show(rid, () => {
      FGUI.onClick(this.btn_close, this, () => this.dispose());
      FGUI.onClick(this.btn_video, this, () => offerVideo(this, (isOpen) => this.takeSoldier(rid, isOpen)));
    });
  }

  private takeSoldier(rid: number, isScreenOpen: boolean): void {
    takeSuperSoldier(rid);
    MyS3D.g?.screen?.hideVideoBox();
    if (isScreenOpen) this.dispose();
  }
}
