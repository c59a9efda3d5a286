import { clock, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import { ScreenBinders } from '../../../screens/screen-binders';
import { MyS3D } from '../../../shared/my-s3d';
import type { RoleMain } from './role-main';

/** Height of the bar above a soldier's feet. */
const HEIGHT = 3;

/** What is left of a soldier's life, shown over its head for a while after each hit. */
export class HpBanner extends ScreenBinders.Home.HpBanner {
  /** Milliseconds that it stays, and wall-clock time of the last hit. */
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

  /** A fighter may be hit when his bar has gone with the screen. */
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
