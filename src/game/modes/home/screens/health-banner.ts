import { clock, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import { MyS3D } from '../../../run/my-s3d';
import { ScreenBinders } from '../../../screens/screen-binders';

/** Height above the crowd's feet. */
const HEIGHT = 4;
const PLAYER_TEAM = 0;

const place = new Vec3();

/** Size of the crowd, shown above it. */
export class HealthBanner extends ScreenBinders.Home.HealthBanner {
  private shown = 0;

  override onConstruct(): void {
    clock.everyFrame(this, this.follow);
  }

  override dispose(): void {
    clock.clearAll(this);
    super.dispose();
  }

  private follow(): void {
    const home = MyS3D.g;
    if (!home?.role || !MyS3D.main) return;
    const size = home.mArmy.getTeamByID(PLAYER_TEAM)?.role_list.length ?? 0;
    if (size !== this.shown) this.lb_hp.text = String(size);
    this.shown = size;
    home.role.transform.position.cloneTo(place);
    place.y += HEIGHT;
    W.TR3.WorldToScreen2(MyS3D.main.camera, place, place);
    this.setXY(place.x - this.width / 2, place.y - this.height / 2);
  }
}
