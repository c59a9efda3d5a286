import { clock } from '../../../../engine';
import * as FGUI from '../../../../fgui';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import type { RoleTemp } from '../../../data/design-rows';
import { ModelPreview } from '../../../screens/preview/model-preview';
import { ScreenBinders } from '../../../screens/screen-binders';
import { loadSoldierGroups } from '../../../shared/soldier-groups';

const FANFARE = 50025;
/** Milliseconds: the soldier comes with the screen's title. */
const ENTRANCE = 450;

/** Presents a soldier of a merge level that the player has never had. */
export class UnlockUI extends ScreenBinders.Unlock.UnlockUI {
  role_temp: RoleTemp | null = null;
  private preview: ModelPreview | null = null;

  /** The node that holds the soldier's figure, and the figure. */
  get hp_role(): Node3D | null {
    return this.preview?.hp_role ?? null;
  }
  get role(): Node3D | null {
    return this.preview?.role ?? null;
  }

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
    this.preview ??= new ModelPreview(this);
    this.preview.show(this.role_temp.rid, () => FGUI.onClick(this.btn_agree, this, () => this.dispose()));
  }

  override dispose(): void {
    if (this.disposed) return;
    this.preview?.dispose();
    super.dispose();
  }
}
