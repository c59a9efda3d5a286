import { clock, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import { ScreenBinders } from '../../../screens/screen-binders';
import { MyS3D } from '../../../shared/my-s3d';
import type { RoleMain } from './role-main';

/** Height of the health bar above a soldier's feet, in units. */
const HEIGHT = 3;

/** A soldier's health bar, shown above his head for a while after each hit. */
export class HpBanner extends ScreenBinders.Home.HpBanner {
  /** Milliseconds for which the bar is shown, and wall-clock time of the last hit. */
  hide_time = 2000;
  hide_time0 = 0;
  isshow = false;
  private role: RoleMain | null = null;

  initData(role: RoleMain): void {
    this.role = role;
    this.hp_tag.index = role.team_id;
    this.visible = false;
    clock.everyFrame(this, this.follow);
  }

  /** Shows the bar after a hit, unless it was removed with the screen: soldiers can still be hit then. */
  showHp(): void {
    if (this.disposed) return;
    this.hide_time0 = clock.wallClock();
    this.isshow = true;
    this.visible = true;
    this.follow();
  }

  override dispose(): void {
    clock.clearAll(this);
    super.dispose();
  }

  private follow(): void {
    const { role } = this;
    if (!this.isshow || !role || !MyS3D.main) return;
    if (clock.wallClock() - this.hide_time0 >= this.hide_time) {
      this.isshow = false;
      this.visible = false;
      return;
    }
    const share = (role.now_hp / role.max_hp) * 100;
    this.pro1.value = share;
    this.pro2.value = share;
    role.role.transform.position.cloneTo(place);
    place.y += HEIGHT;
    W.TR3.WorldToScreen2(MyS3D.main.camera, place, place);
    this.setXY(place.x, place.y);
  }
}

const place = new Vec3();
