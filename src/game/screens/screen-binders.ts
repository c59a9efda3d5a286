// Written by the content build from the tables of the layouts. Change those, not this file.
import * as UI from '../../ui';
import { FButton } from './f-button';
import { FComp } from './f-comp';
import { FDialog } from './f-dialog';

/** Filled while the kit builds the component, before its `onConstruct`. */
const part = <T>(): T => null as T;

export namespace ScreenBinders {
  export namespace AddGold {
    export class AddGoldUI extends FDialog {
      static Path = 'res/atlas/fgui/AddGold/Main';
      override main = part<UI.UIComponent>();
      lb_gold = part<UI.UIDigits>();
      lb_diamond = part<UI.UIText>();
      btn_close = part<UI.UIButton>();
      btn_video = part<UI.UIButton>();
      video_icon2 = part<UI.UIComponent>();
      tag = part<UI.Controller>();
      t0 = part<UI.Transition>();
    }
  }

  export namespace Card {
    export class CardUI extends FDialog {
      static Path = 'res/atlas/fgui/Card/Main';
      override main = part<UI.UIComponent>();
      list = part<UI.UIList>();
      btn_close = part<UI.UIButton>();
      btn_type1 = part<UI.UIButton>();
      btn_type2 = part<UI.UIButton>();
      select = part<UI.Controller>();
      type = part<UI.Controller>();
    }

    export class CardItem extends UI.UIButton {
      static Path = 'res/atlas/fgui/Card/CardItem';
      ic_img = part<UI.UILoader>();
      lb_hp = part<UI.UIDigits>();
      lb_atk = part<UI.UIDigits>();
      tab = part<UI.Controller>();
    }
  }

  export namespace GiftStation {
    export class GiftStationUI extends FDialog {
      static Path = 'res/atlas/fgui/GiftStation/Main';
    }
  }

  export namespace Hint {
    export class HintUI extends UI.UIComponent {
      static Path = 'res/atlas/fgui/Hint/Main';
    }
  }

  export namespace Home {
    export class HomeUI extends FComp {
      static Path = 'res/atlas/fgui_main/Home/Main';
      hint2 = part<UI.UIComponent>();
      btn_start_def = part<UI.UIButton>();
      btn_all_test = part<UI.UIButton>();
      banner_sp = part<UI.UIComponent>();
      touch_panel = part<UI.UIComponent>();
      merge_panel = part<UI.UIComponent>();
      hint1 = part<UI.UIComponent>();
      btn_return = part<UI.UIButton>();
      btn_setting = part<UI.UIButton>();
      btn_home1 = part<UI.UIButton>();
      btn_handbook = part<UI.UIButton>();
      btn_more = part<UI.UIButton>();
      btn_add = part<UI.UIButton>();
      btn_check = part<UI.UIButton>();
      btn_videoadd = part<UI.UIButton>();
      btn_turn = part<UI.UIButton>();
      btn_start2 = part<UI.UIButton>();
      btn_add_jin = part<UI.UIButton>();
      btn_add_yuan = part<UI.UIButton>();
      flyvideobox = part<UI.UIButton>();
      hint3 = part<UI.UIComponent>();
      arrow_tip = part<UI.UIComponent>();
      btn_start = part<UI.UIButton>();
      btn_game1 = part<UI.UIButton>();
      btn_tower = part<UI.UIButton>();
      btn_test1 = part<UI.UIButton>();
      btn_test2 = part<UI.UIButton>();
      lb_grade = part<UI.UIText>();
      lab_near_price = part<UI.UIDigits>();
      lab_far_price = part<UI.UIDigits>();
      img_arrow1 = part<UI.UIImage>();
      img_arrow2 = part<UI.UIImage>();
      health_banner = part<Home.HealthBanner>();
      banner_gold = part<Icon.BannerGold>();
      videoMergeBanner = part<Home.VideoMergeBanner>();
      override ch = part<UI.Controller>();
      tag = part<UI.Controller>();
      grade = part<UI.Controller>();
      hint_tag = part<UI.Controller>();
      near_tag = part<UI.Controller>();
      far_tag = part<UI.Controller>();
      start_scale = part<UI.Transition>();
      hand_scale = part<UI.Transition>();
      t0 = part<UI.Transition>();
      t1 = part<UI.Transition>();
      t2 = part<UI.Transition>();
      t3 = part<UI.Transition>();
    }

    export class BtnAnim1 extends UI.UIComponent {
      static Path = 'res/atlas/fgui_main/Home/BtnAnim1';
      t0 = part<UI.Transition>();
    }

    export class BtnAnim2 extends UI.UIComponent {
      static Path = 'res/atlas/fgui_main/Home/BtnAnim2';
      t0 = part<UI.Transition>();
    }

    export class BtnAnim3 extends UI.UIComponent {
      static Path = 'res/atlas/fgui_main/Home/BtnAnim3';
      t0 = part<UI.Transition>();
    }

    export class HpBanner extends UI.UIComponent {
      static Path = 'res/atlas/fgui_main/Home/HpBanner';
      pro1 = part<UI.UIBar>();
      pro2 = part<UI.UIBar>();
      bar = part<UI.UIImage>();
      hp_tag = part<UI.Controller>();
    }

    export class HealthBanner extends UI.UIComponent {
      static Path = 'res/atlas/fgui_main/Home/HealthBanner';
      lb_hp = part<UI.UIDigits>();
    }

    export class VideoMergeBanner extends FButton {
      static Path = 'res/atlas/fgui_main/Home/VideoMergeBanner';
      plan = part<UI.UIImage>();
      sp = part<UI.UIImage>();
      lb_time = part<UI.UIText>();
      hc = part<UI.Controller>();
    }
  }

  export namespace Icon {
    export const liw_11 = 'ui://Icon/liw_11';
    export const liw_13 = 'ui://Icon/liw_13';
    export const liw_14 = 'ui://Icon/liw_14';
    export const sl_7 = 'ui://Icon/sl_7';
    export const k14 = 'ui://Icon/k14';
    export const k16 = 'ui://Icon/k16';
    export const mc = 'ui://Icon/mc';

    export class BannerGold extends UI.UIComponent {
      static Path = 'res/atlas/fgui_main/Icon/BannerGold';
      lb_gold = part<UI.UIDigits>();
      btn_add_gold = part<UI.UIButton>();
    }

    export class BannerDiamond extends UI.UIComponent {
      static Path = 'res/atlas/fgui_main/Icon/BannerDiamond';
      lb_diam = part<UI.UIDigits>();
      btn_add_gold = part<UI.UIButton>();
    }

    export class BtnAnim extends UI.UIComponent {
      static Path = 'res/atlas/fgui_main/Icon/BtnAnim';
      t0 = part<UI.Transition>();
    }

    export class BtnAnim1 extends UI.UIComponent {
      static Path = 'res/atlas/fgui_main/Icon/BtnAnim1';
      t0 = part<UI.Transition>();
    }

    export class BtnAnim2 extends UI.UIComponent {
      static Path = 'res/atlas/fgui_main/Icon/BtnAnim2';
      t0 = part<UI.Transition>();
    }

    export class BtnAnim3 extends UI.UIComponent {
      static Path = 'res/atlas/fgui_main/Icon/BtnAnim3';
      t0 = part<UI.Transition>();
    }

    export class BgAnim extends UI.UIComponent {
      static Path = 'res/atlas/fgui_main/Icon/BgAnim';
      t0 = part<UI.Transition>();
    }
  }

  export namespace Icon {
    export const Player1 = 'ui://Icon/Player1';
    export const Player2 = 'ui://Icon/Player2';
    export const Player3 = 'ui://Icon/Player3';
    export const Player4 = 'ui://Icon/Player4';
    export const Player5 = 'ui://Icon/Player5';
    export const Player6 = 'ui://Icon/Player6';
    export const Player7 = 'ui://Icon/Player7';
    export const Player8 = 'ui://Icon/Player8';
    export const Player9 = 'ui://Icon/Player9';
    export const Player10 = 'ui://Icon/Player10';
    export const Player11 = 'ui://Icon/Player11';
    export const Player12 = 'ui://Icon/Player12';
    export const Player13 = 'ui://Icon/Player13';
    export const Player14 = 'ui://Icon/Player14';
    export const Player_Boss = 'ui://Icon/Player_Boss';
    export const PlayerRange_1 = 'ui://Icon/PlayerRange_1';
    export const PlayerRange_2 = 'ui://Icon/PlayerRange_2';
    export const PlayerRange_3 = 'ui://Icon/PlayerRange_3';
    export const PlayerRange_4 = 'ui://Icon/PlayerRange_4';
    export const PlayerRange_5 = 'ui://Icon/PlayerRange_5';
    export const PlayerRange_6 = 'ui://Icon/PlayerRange_6';
    export const PlayerRange_7 = 'ui://Icon/PlayerRange_7';
    export const PlayerRange_8 = 'ui://Icon/PlayerRange_8';
    export const PlayerRange_9 = 'ui://Icon/PlayerRange_9';
    export const PlayerRange_10 = 'ui://Icon/PlayerRange_10';
    export const PlayerRange_11 = 'ui://Icon/PlayerRange_11';
    export const PlayerRange_12 = 'ui://Icon/PlayerRange_12';
    export const PlayerRange_13 = 'ui://Icon/PlayerRange_13';
    export const PlayerRange_14 = 'ui://Icon/PlayerRange_14';
    export const PlayerRange_Boss = 'ui://Icon/PlayerRange_Boss';
  }

  export namespace Loading {
    export const bg = 'ui://Loading/bg';

    export class LoadingUI extends FComp {
      static Path = 'loading/Loading/Main';
      progress0 = part<UI.UIBar>();
      progress1 = part<UI.UIBar>();
      bar = part<UI.UIImage>();
      override ch = part<UI.Controller>();
    }

    export class Trans extends FComp {
      static Path = 'loading/Loading/Trans';
      progress0 = part<UI.UIBar>();
      bar = part<UI.UIImage>();
      override ch = part<UI.Controller>();
    }
  }

  export namespace NewCard {
    export class NewCardUI extends UI.UIComponent {
      static Path = 'res/atlas/fgui/NewCard/Main';
      lb_hp = part<UI.UIText>();
      lb_atk = part<UI.UIText>();
      btn_close = part<UI.UIButton>();
      btn_video = part<UI.UIButton>();
      t0 = part<UI.Transition>();
    }
  }

  export namespace OpenChest {
    export const gold = 'ui://OpenChest/gold';

    export class OpenChestUI extends FDialog {
      static Path = 'res/atlas/fgui/OpenChest/Main';
      override main = part<UI.UIComponent>();
      btn_yes = part<UI.UIButton>();
      btn_no = part<UI.UIButton>();
      video_icon3 = part<UI.UIComponent>();
      banner_key = part<OpenChest.BannerKey>();
      item0 = part<OpenChest.ItemBox>();
      item1 = part<OpenChest.ItemBox>();
      item2 = part<OpenChest.ItemBox>();
      item3 = part<OpenChest.ItemBox>();
      item4 = part<OpenChest.ItemBox>();
      item5 = part<OpenChest.ItemBox>();
      item6 = part<OpenChest.ItemBox>();
      item7 = part<OpenChest.ItemBox>();
      item8 = part<OpenChest.ItemBox>();
      tab = part<UI.Controller>();
      ani_light = part<UI.Transition>();
    }

    export class ItemBox extends UI.UIComponent {
      static Path = 'res/atlas/fgui/OpenChest/ItemBox';
      img_icon = part<UI.UILoader>();
      lab_value = part<UI.UIDigits>();
      tab = part<UI.Controller>();
      ani_box = part<UI.Transition>();
    }

    export class BannerKey extends UI.UIComponent {
      static Path = 'res/atlas/fgui/OpenChest/BannerKey';
      tab = part<UI.Controller>();
    }
  }

  export namespace Privacy {
    export const mc = 'ui://Privacy/mc';

    export class PrivacyUI extends FComp {
      static Path = 'res/atlas/fgui/Privacy/Main';
      main = part<UI.UIComponent>();
      lab_text = part<UI.UIText>();
      btn_refuse = part<UI.UIButton>();
      btn_agree = part<UI.UIButton>();
      tab = part<UI.UIText>();
    }
  }

  export namespace Probability {
    export class ProbabilityUI extends FDialog {
      static Path = 'res/atlas/fgui/Probability/Main';
      override main = part<UI.UIComponent>();
      lbHint = part<UI.UIText>();
      table = part<UI.UIComponent>();
      btn_free_start = part<UI.UIButton>();
      btn_start = part<UI.UIButton>();
      btn_close = part<UI.UIButton>();
      btn_pro = part<UI.UIButton>();
      video_icon9 = part<UI.UIComponent>();
      item0 = part<UI.UIComponent>();
      item1 = part<UI.UIComponent>();
      item2 = part<UI.UIComponent>();
      item3 = part<UI.UIComponent>();
      item4 = part<UI.UIComponent>();
      item5 = part<UI.UIComponent>();
      tab = part<UI.Controller>();
      pr_tag = part<UI.Controller>();
    }
  }

  export namespace QuickClickV {
    export class QuickClickVUI extends UI.UIComponent {
      static Path = 'res/atlas/fgui/QuickClickV/Main';
      progress = part<UI.UIBar>();
      btn_click = part<UI.UIButton>();
      guide = part<UI.UIImage>();
      reward = part<UI.UIComponent>();
      bar = part<UI.UIImage>();
      lab_gold = part<UI.UIDigits>();
      ani_light = part<UI.UIComponent>();
      ani_open = part<UI.Transition>();
      ani_guide = part<UI.Transition>();
    }
  }

  export namespace RecordHint {
    export class RecordHintUI extends FComp {
      static Path = 'res/atlas/fgui/RecordHint/Main';
      main = part<UI.UIComponent>();
      btn_share = part<UI.UIButton>();
      btn_next = part<UI.UIButton>();
      tab = part<UI.Controller>();
    }
  }

  export namespace ResultFail {
    export class ResultFailUI extends FComp {
      static Path = 'res/atlas/fgui/ResultFail/Main';
      main = part<UI.UIComponent>();
      arrow = part<UI.UIImage>();
      btn_double = part<UI.UIButton>();
      btn_get = part<UI.UIButton>();
      btn_desk = part<UI.UIButton>();
      lb_video_gold = part<UI.UIDigits>();
      lb_gold = part<UI.UIDigits>();
      btd = part<UI.Controller>();
      btg = part<UI.Controller>();
      t0 = part<UI.Transition>();
    }
  }

  export namespace ResultWin {
    export class ResultWinUI extends FComp {
      static Path = 'res/atlas/fgui/ResultWin/Main';
      main = part<UI.UIComponent>();
      arrow = part<UI.UIImage>();
      btn_double = part<UI.UIButton>();
      btn_get = part<UI.UIButton>();
      btn_desk = part<UI.UIButton>();
      lb_video_gold = part<UI.UIDigits>();
      lb_gold = part<UI.UIDigits>();
      tag = part<UI.UIImage>();
      btd = part<UI.Controller>();
      btg = part<UI.Controller>();
      t0 = part<UI.Transition>();
    }
  }

  export namespace Setting {
    export class SettingUI extends FDialog {
      static Path = 'res/atlas/fgui/Setting/Main';
      override main = part<UI.UIComponent>();
      btn_voice = part<UI.UIButton>();
      btn_shake = part<UI.UIButton>();
      btn_privacy = part<UI.UIButton>();
      btn_close = part<UI.UIButton>();
      override ch = part<UI.Controller>();
      tab = part<UI.Controller>();
    }
  }

  export namespace Shop {
    export class ShopUI extends UI.UIComponent {
      static Path = 'res/atlas/fgui/Shop/Main';
      btn_close = part<UI.UIButton>();
      list = part<UI.UIList>();
      list_cycle = part<UI.UIList>();
      btn_diamond = part<UI.UIButton>();
      btn_add_diamond = part<UI.UIButton>();
      btn_video = part<UI.UIButton>();
      lb_diam = part<UI.UIDigits>();
      banner_diamond = part<Icon.BannerDiamond>();
      btn = part<UI.Controller>();
      page = part<UI.Controller>();
    }

    export class ShopItem extends UI.UIButton {
      static Path = 'res/atlas/fgui/Shop/ShopItem';
      img_icon = part<UI.UILoader>();
      lb_diamond = part<UI.UIDigits>();
      btn_used = part<UI.UIComponent>();
      btn_gold = part<UI.UIComponent>();
      btn_video = part<UI.UIComponent>();
      lb_diam = part<UI.UIText>();
      tab = part<UI.Controller>();
      select = part<UI.Controller>();
    }

    export class CycleItem extends UI.UIButton {
      static Path = 'res/atlas/fgui/Shop/CycleItem';
      select = part<UI.Controller>();
    }
  }

  export namespace TowerHome {
    export class TowerHomeUI extends FComp {
      static Path = 'res/atlas/fgui_main/TowerHome/Main';
      banner_sp = part<UI.UIComponent>();
      touch_panel = part<UI.UIComponent>();
      btn_setting = part<UI.UIButton>();
      btn_more = part<UI.UIButton>();
      btn_add = part<UI.UIButton>();
      btn_check = part<UI.UIButton>();
      btn_turn = part<UI.UIButton>();
      btn_return = part<UI.UIButton>();
      hint1 = part<UI.UIComponent>();
      btn_shop = part<UI.UIButton>();
      btn_test = part<UI.UIButton>();
      btn_grade = part<UI.UIButton>();
      btn_start = part<UI.UIButton>();
      btn_game1 = part<UI.UIButton>();
      btn_tower = part<UI.UIButton>();
      lb_grade = part<UI.UIText>();
      banner_diamond = part<Icon.BannerDiamond>();
      override ch = part<UI.Controller>();
      tag = part<UI.Controller>();
      near_tag = part<UI.Controller>();
      t1 = part<UI.Transition>();
      t2 = part<UI.Transition>();
      t3 = part<UI.Transition>();
      t0 = part<UI.Transition>();
    }
  }

  export namespace Try {
    export class TryUI extends UI.UIComponent {
      static Path = 'res/atlas/fgui/Try/Main';
      btn_close = part<UI.UIButton>();
      btn_video = part<UI.UIButton>();
      t0 = part<UI.Transition>();
    }
  }

  export namespace Turntable {
    export const t1 = 'ui://Turntable/t1';
    export const x1000 = 'ui://Turntable/x1000';
    export const t2 = 'ui://Turntable/t2';
    export const x2000 = 'ui://Turntable/x2000';
    export const t3 = 'ui://Turntable/t3';
    export const x3000 = 'ui://Turntable/x3000';
    export const t4 = 'ui://Turntable/t4';
    export const x4000 = 'ui://Turntable/x4000';
    export const t5 = 'ui://Turntable/t5';
    export const x5000 = 'ui://Turntable/x5000';
    export const t6 = 'ui://Turntable/t6';
    export const x6000 = 'ui://Turntable/x6000';

    export class ItemBox extends UI.UIComponent {
      static Path = 'res/atlas/fgui/Turntable/ItemBox';
      light = part<UI.UIImage>();
      ivAward = part<UI.UILoader>();
      ivType = part<UI.UILoader>();
      ivTypeName = part<UI.UILoader>();
      lbAward = part<UI.UILoader>();
      item_type = part<UI.Controller>();
    }

    export class TurntableUI extends FDialog {
      static Path = 'res/atlas/fgui/Turntable/Main';
      override main = part<UI.UIComponent>();
      lbHint = part<UI.UIText>();
      table = part<UI.UIComponent>();
      btn_free_start = part<UI.UIButton>();
      btn_start = part<UI.UIButton>();
      btn_close = part<UI.UIButton>();
      btn_pro = part<UI.UIButton>();
      video_icon9 = part<UI.UIComponent>();
      item0 = part<UI.UIComponent>();
      item1 = part<UI.UIComponent>();
      item2 = part<UI.UIComponent>();
      item3 = part<UI.UIComponent>();
      item4 = part<UI.UIComponent>();
      item5 = part<UI.UIComponent>();
      tab = part<UI.Controller>();
      pr_tag = part<UI.Controller>();
    }

    export class ItemAward extends UI.UIComponent {
      static Path = 'res/atlas/fgui/Turntable/ItemAward';
      iv_box = part<UI.UIImage>();
      iv_title = part<UI.UIImage>();
      btn_get = part<UI.UIButton>();
      award_tab = part<UI.Controller>();
    }
  }

  export namespace Unlock {
    export class UnlockUI extends FComp {
      static Path = 'res/atlas/fgui/Unlock/Main';
      lb_hp = part<UI.UIText>();
      lb_atk = part<UI.UIText>();
      btn_agree = part<UI.UIButton>();
      t0 = part<UI.Transition>();
    }
  }

  export namespace UpGrade {
    export class UpGradeUI extends UI.UIComponent {
      static Path = 'res/atlas/fgui/UpGrade/Main';
      main = part<UI.UIComponent>();
      btn_close = part<UI.UIButton>();
      btn_video = part<UI.UIButton>();
      t0 = part<UI.Transition>();
    }
  }

  export namespace VideoBox {
    export class VideoBoxUI extends UI.UIComponent {
      static Path = 'res/atlas/fgui/VideoBox/Main';
    }
  }

  export namespace WarHome {
    export class WarHomeUI extends FComp {
      static Path = 'res/atlas/fgui_main/WarHome/Main';
      banner_sp = part<UI.UIComponent>();
      touch_panel = part<UI.UIComponent>();
      btn_setting = part<UI.UIButton>();
      btn_more = part<UI.UIButton>();
      btn_add = part<UI.UIButton>();
      btn_check = part<UI.UIButton>();
      btn_turn = part<UI.UIButton>();
      btn_return = part<UI.UIButton>();
      hint1 = part<UI.UIComponent>();
      btn_start = part<UI.UIButton>();
      btn_game1 = part<UI.UIButton>();
      btn_tower = part<UI.UIButton>();
      lb_grade = part<UI.UIText>();
      banner_gold = part<Icon.BannerGold>();
      override ch = part<UI.Controller>();
      tag = part<UI.Controller>();
      near_tag = part<UI.Controller>();
      t1 = part<UI.Transition>();
      t2 = part<UI.Transition>();
      t3 = part<UI.Transition>();
      t0 = part<UI.Transition>();
    }
  }
}
