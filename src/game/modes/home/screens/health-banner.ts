import { Hit, SphereShape } from '../../../../collision';
import { clock, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { ScreenBinders } from '../../../screens/screen-binders';
import { MyS3D } from '../../../shared/my-s3d';
import { PLAYER_TEAM, rolesOf } from '../../../shared/teams';
import { contactOf } from '../roles/contacts';

/** Height above the crowd's feet at which the banner with the number of soldiers is shown, in units. */
const HEIGHT = 4;
/** Fraction by which the banner grows when the number of soldiers changes, and milliseconds to shrink back. */
const SWELLING = 0.35;
const SETTLING = 220;
/** Normal scale of the banner. */
const SIZE = 0.8;
/**
 * Opacity of the banner over a gate or an obstacle, and milliseconds until it turns opaque again: a delay against
 * flicker at moving obstacles.
 */
const FAINT = 0.4;
const LINGERING = 250;
/** Sphere that is cast behind the banner to find pieces of the track there. */
const SIGHT = new SphereShape(0.5);
/** Speed of the change in opacity: fraction of the difference per millisecond. */
const FADING = 0.01;

const place = new Vec3();
const near = new Vec3();
const far = new Vec3();
const met = new Hit();

/** Shows the number of soldiers above the crowd. */
export class HealthBanner extends ScreenBinders.Home.HealthBanner {
  private crowd: Node3D | null = null;
  private shown = 0;
  /** How much the banner is enlarged: 1 right after the number of soldiers has changed, 0 normally. */
  private swollen = 0;
  /** Milliseconds for which the banner stays transparent. */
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

/** True if the banner covers a piece of the track other than the finish line. */
function hidesPiece(sign: Vec3, camera: Vec3): boolean {
  // Tests the line of sight from 1.5 to 2 times the banner's distance, where it meets the track. Closer pieces are seen
  // below the banner, or are hidden by the crowd.
  Vec3.subtract(sign, camera, far);
  Vec3.scale(far, 0.5, near);
  Vec3.add(sign, near, near);
  Vec3.add(sign, far, far);
  return W.IPhy.shapeGM(SIGHT, near, far, met, 'Ray') && contactOf(met.collider!.owner.name) !== 'finish';
}
