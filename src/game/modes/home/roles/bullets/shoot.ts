import { Vec3, type Xyz } from '../../../../../engine';
import * as W from '../../../../../framework';
import { MyS3D } from '../../../../shared/my-s3d';
import type { RoleMain } from '../role-main';
import { BulletScript } from './bullet-script';

export const BULLET = 3101;
/** Height above the ground at which shots are aimed. */
const AIM_HEIGHT = 1;
/** Distance along the track from the shooter's position to the bullet's start. */
const MUZZLE = 0.25;

/** Fires a bullet from the shooter's position towards a point. */
export function shoot(shooter: RoleMain, { x, y, z }: Xyz, target: Xyz): void {
  const aim = new Vec3(target.x, AIM_HEIGHT, target.z);
  const start = [x, y, z + MUZZLE];
  MyS3D.g?.build.G(BULLET, (bullet) => {
    if (!bullet || !MyS3D.main) return;
    W.TR3.addChild(MyS3D.main.scene3D, bullet, { lp: start });
    bullet.transform.lookAt(aim, Vec3.UP);
    W.Comp.auto(bullet, BulletScript, true).init(shooter, shooter.team_id);
  });
}
