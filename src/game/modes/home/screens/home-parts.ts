import { clock, Tween } from '../../../../engine';
import { type Controller, type Transition, UIComponent, type UIObject, type UIText } from '../../../../ui';
import type { VideoMergeBanner } from './video-merge-banner';

/** The named parts of the Home screen's layout. */
export class HomeParts extends UIComponent {
  static readonly Path = 'res/atlas/fgui_main/Home/Main';
  banner_sp: UIComponent | null = null;
  touch_panel: UIComponent | null = null;
  merge_panel: UIComponent | null = null;
  hint1: UIObject | null = null;
  btn_return: UIObject | null = null;
  btn_setting: UIObject | null = null;
  btn_videoadd: UIObject | null = null;
  btn_start: UIObject | null = null;
  btn_start2: UIObject | null = null;
  btn_add_jin: UIObject | null = null;
  btn_add_yuan: UIObject | null = null;
  btn_test1: UIObject | null = null;
  btn_test2: UIObject | null = null;
  btn_add_gold: UIObject | null = null;
  arrow_tip: UIComponent | null = null;
  img_arrow1: UIObject | null = null;
  img_arrow2: UIObject | null = null;
  lb_grade: UIText | null = null;
  lb_gold: UIText | null = null;
  lab_near_price: UIText | null = null;
  lab_far_price: UIText | null = null;
  health_banner: UIComponent | null = null;
  videoMergeBanner: VideoMergeBanner | null = null;
  tag: Controller | null = null;
  grade: Controller | null = null;
  hint_tag: Controller | null = null;
  near_tag: Controller | null = null;
  far_tag: Controller | null = null;
  hand_scale: Transition | null = null;

  override dispose(): void {
    clock.clearAll(this);
    Tween.clearAll(this);
    super.dispose();
  }
}
