import { clock } from '../../../../engine';
import * as FGUI from '../../../../fgui';
import * as W from '../../../../framework';
import type { RoleTemp } from '../../../data/design-rows';
import { ModelPreview } from '../../../screens/preview/model-preview';
import { previewScreen } from '../../../screens/preview/preview-screen';
import { sizeBelowTitle } from '../../../screens/preview/size-below-title';
import { restButtons } from '../../../screens/rest-buttons';
import { ScreenBinders } from '../../../screens/screen-binders';
import { loadSoldierGroups } from '../../../shared/soldier-groups';

const FANFARE = 50025;
/** Milliseconds until the soldier appears, together with the screen's title. */
const ENTRANCE = 450;

/** Presents a soldier whose merge level the player has reached for the first time. */
export class UnlockUI extends previewScreen(ScreenBinders.Unlock.UnlockUI) {
  role_temp: RoleTemp | null = null;

  override onConstruct(): void {
    super.onConstruct();
    loadSoldierGroups();
    W.Sound.playSound(FANFARE, 1);
  }

  initData(row: RoleTemp): void {
    this.role_temp = row;
    this.lb_hp.text = String(row.hp);
    this.lb_atk.text = String(row.atk);
    clock.once(ENTRANCE, this, this.showRole);
  }

  showRole(): void {
    if (!this.role_temp) return;
    // The button ignores touches for a moment, as the screen may open under a finger that is merging soldiers.
    restButtons(this.btn_agree);
    const { rid } = this.role_temp;
    const bindButton = () => FGUI.onClick(this.btn_agree, this, () => this.dispose());
    this.preview ??= new ModelPreview(this);
    this.preview.show(rid, bindButton, sizeBelowTitle(rid));
  }
}
