import { clock, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { MyS3D } from '../../../run/my-s3d';
import { PLAYER_TEAM, rolesOf } from '../../../run/teams';
import { ScreenBinders } from '../../../screens/screen-binders';

/** Height above the crowd's feet. */
const HEIGHT = 4;

const place = new Vec3();

/** Size of the crowd, shown above it. */
export class HealthBanner extends ScreenBinders.Home.HealthBanner {
  private crowd: Node3D | null = null;
  private shown = 0;

  initData(crowd: Node3D | null): void {
    this.crowd = crowd;
    clock.everyFrame(this, this.follow);
  }

  override dispose(): void {
    clock.clearAll(this);
    super.dispose();
  }

  private follow(): void {
    if (!this.crowd || !MyS3D.main) return;
    const size = rolesOf(PLAYER_TEAM).length;
    if (size !== this.shown) this.lb_hp.text = String(size);
    this.shown = size;
    this.crowd.transform.position.cloneTo(place);
    place.y += HEIGHT;
    W.TR3.WorldToScreen2(MyS3D.main.camera, place, place);
    this.setXY(place.x - this.width / 2, place.y - this.height / 2);
  }
}
