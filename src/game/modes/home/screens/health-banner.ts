import { clock, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { ScreenBinders } from '../../../screens/screen-binders';
import { MyS3D } from '../../../shared/my-s3d';
import { PLAYER_TEAM, rolesOf } from '../../../shared/teams';

/** Height above the crowd's feet. */
const HEIGHT = 4;
/** Each change makes the number larger by this part; it settles in so many milliseconds. */
const SWELLING = 0.35;
const SETTLING = 220;
/** At rest, as a part of its layout's size. */
const SIZE = 0.8;
/** Units ahead of the crowd at which a gate or an obstacle is behind the sign, which lets it show through then. */
const BEHIND = [6, 19] as const;
const FAINT = 0.3;
/** Part of the way to that, or back, in a millisecond. */
const FADING = 0.01;

const place = new Vec3();

/** Size of the crowd, shown above it. */
export class HealthBanner extends ScreenBinders.Home.HealthBanner {
  private crowd: Node3D | null = null;
  private shown = 0;
  /** 1 at a change, 0 at rest. */
  private swollen = 0;

  initData(crowd: Node3D | null): void {
    this.crowd = crowd;
    this.pivotX = this.pivotY = 0.5;
    this.scaleX = this.scaleY = SIZE;
    clock.everyFrame(this, this.follow);
  }

  override dispose(): void {
    clock.clearAll(this);
    super.dispose();
  }

  private settle(): void {
    if (this.swollen === 0) return;
    this.swollen = Math.max(0, this.swollen - clock.delta / SETTLING);
    this.scaleX = this.scaleY = SIZE * (1 + SWELLING * this.swollen);
  }

  private fade({ x, z }: Vec3): void {
    const covers = MyS3D.g?.map_sc?.isPieceBetween(z + BEHIND[0], z + BEHIND[1], x);
    const missing = (covers && this.swollen === 0 ? FAINT : 1) - this.alpha;
    if (missing !== 0) this.alpha += missing * Math.min(1, FADING * clock.delta);
  }

  private follow(): void {
    if (!this.crowd || !MyS3D.main) return;
    const size = rolesOf(PLAYER_TEAM).length;
    if (size !== this.shown) {
      this.lb_hp.text = String(size);
      this.swollen = 1;
    }
    this.shown = size;
    this.settle();
    this.crowd.transform.position.cloneTo(place);
    this.fade(place);
    place.y += HEIGHT;
    W.TR3.WorldToScreen2(MyS3D.main.camera, place, place);
    this.setXY(place.x - this.width / 2, place.y - this.height / 2);
  }
}
