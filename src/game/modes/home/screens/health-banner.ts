import { Hit, SphereShape } from '../../../../collision';
import { clock, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { ScreenBinders } from '../../../screens/screen-binders';
import { MyS3D } from '../../../shared/my-s3d';
import { PLAYER_TEAM, rolesOf } from '../../../shared/teams';
import { contactOf } from '../roles/contacts';

/** Height above the crowd's feet. */
const HEIGHT = 4;
/** Each change makes the number larger by this part; it settles in so many milliseconds. */
const SWELLING = 0.35;
const SETTLING = 220;
/** At rest, as a part of its layout's size. */
const SIZE = 0.8;
/** It lets gates and obstacles behind it show through, and so many milliseconds longer: some turn or slide. */
const FAINT = 0.4;
const LINGERING = 250;
/** How wide it is there. Nearer ones than half the way are below it, or hidden by the crowd itself. */
const SIGHT = new SphereShape(0.5);
/** Part of the way to that, or back, in a millisecond. */
const FADING = 0.01;

const place = new Vec3();
const near = new Vec3();
const far = new Vec3();
const met = new Hit();

/** Size of the crowd, shown above it. */
export class HealthBanner extends ScreenBinders.Home.HealthBanner {
  private crowd: Node3D | null = null;
  private shown = 0;
  /** 1 at a change, 0 at rest. */
  private swollen = 0;
  /** Milliseconds for which it still lets show through what was behind it. */
  private faint = 0;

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

  private fade(camera: Vec3): void {
    this.faint = hidesPiece(place, camera) ? LINGERING : Math.max(0, this.faint - clock.delta);
    const missing = (this.faint > 0 && this.swollen === 0 ? FAINT : 1) - this.alpha;
    if (missing !== 0) this.alpha += missing * Math.min(1, FADING * clock.delta);
  }

  private follow(): void {
    if (!this.crowd || !MyS3D.main) return;
    const { camera } = MyS3D.main;
    const size = rolesOf(PLAYER_TEAM).length;
    if (size !== this.shown) {
      this.lb_hp.text = String(size);
      this.swollen = 1;
    }
    this.shown = size;
    this.settle();
    this.crowd.transform.position.cloneTo(place);
    place.y += HEIGHT;
    this.fade(camera.transform.position);
    W.TR3.WorldToScreen2(camera, place, place);
    this.setXY(place.x - this.width / 2, place.y - this.height / 2);
  }
}

/** Does a gate, an obstacle or the pickup stand behind the sign? The finish line needn't be seen. */
function hidesPiece(sign: Vec3, camera: Vec3): boolean {
  // Twice as far from the camera as the sign is the road.
  Vec3.subtract(sign, camera, far);
  Vec3.scale(far, 0.5, near);
  Vec3.add(sign, near, near);
  Vec3.add(sign, far, far);
  return W.IPhy.shapeGM(SIGHT, near, far, met, 'Ray') && contactOf(met.collider!.owner.name) !== 'finish';
}
