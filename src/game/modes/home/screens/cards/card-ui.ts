import * as FGUI from '../../../../../fgui';
import type { UIObject } from '../../../../../ui';
import type { RoleTemp } from '../../../../data/design-rows';
import { MyDramaTemp } from '../../../../data/my-drama-temp';
import { FAR, NEAR } from '../../../../data/soldier-types';
import { ScreenBinders } from '../../../../screens/screen-binders';
import type { CardItem } from './card-item';

/** The handbook: lists all soldiers of the Home mode, with a tab for melee and one for ranged soldiers. */
export class CardUI extends ScreenBinders.Card.CardUI {
  data_role: RoleTemp[] = [];
  selectType = NEAR;

  override onConstruct(): void {
    super.onConstruct();
    this.list.renderer = (index: number, card: UIObject) => (card as CardItem).Refresh(this.data_role[index]);
    FGUI.onClick(this.btn_type1, this, () => this.show(NEAR));
    FGUI.onClick(this.btn_type2, this, () => this.show(FAR));
    FGUI.onClick(this.btn_close, this, () => this.dispose());
    this.show(NEAR);
  }

  private show(type: number): void {
    this.selectType = type;
    // Gets the controller from the tab itself, since each tab has one with the name `select`.
    [this.btn_type1, this.btn_type2].forEach((tab, at) => {
      tab.getController('select')!.index = at + 1 === type ? 1 : 0;
    });
    this.data_role = MyDramaTemp.role_temp_list.filter(({ ty }) => ty === type);
    this.list.count = this.data_role.length;
    this.list.toFirst();
  }
}
