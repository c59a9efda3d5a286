import { Vec3 } from '../../../../../engine';
import { BaseState } from '../../../../shared/base-state';
import { MyS3D } from '../../../../shared/my-s3d';
import { FADE } from '../../../motion/figure-motion';
import type { RoleMain } from '../role-main';

/** Fraction of the distance to his place in the formation that a member covers in each frame. */
const CATCH_UP = 0.1;

/** State of a soldier who stands still, on either side. */
export class FSMRoleIdle extends BaseState<RoleMain> {
  static readonly instance = new FSMRoleIdle();

  override Enter(role: RoleMain): void {
    role.playAnim('idle', FADE);
  }
}

export class FSMRoleStandby extends BaseState<RoleMain> {
  static readonly instance = new FSMRoleStandby();

  override Enter(role: RoleMain): void {
    role.playAnim('idle', FADE);
  }
  override Execute({ role, target_pos }: RoleMain): void {
    if (!target_pos) return;
    const { localPosition } = role.transform;
    Vec3.lerp(localPosition, target_pos, CATCH_UP, localPosition);
    role.transform.localPosition = localPosition;
  }
}

export class FSMRoleWalk extends FSMRoleStandby {
  static override readonly instance = new FSMRoleWalk();

  override Enter(role: RoleMain): void {
    if (role.anim) role.anim.speed = 1.5;
    role.playAnim('run', FADE);
  }
  override Exit(role: RoleMain): void {
    if (role.anim) role.anim.speed = 1;
  }
}

export class FSMRoleWin extends BaseState<RoleMain> {
  static readonly instance = new FSMRoleWin();

  override Enter(role: RoleMain): void {
    role.playAnim('win');
  }
  /** Turns the soldier towards the camera. */
  override Execute(role: RoleMain): void {
    const camera = MyS3D.main?.camera;
    if (camera) role.rotateToPos(camera.transform.position);
  }
}
