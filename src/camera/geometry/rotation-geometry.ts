import type { Xy, Xyz, Xyzw } from '../../engine';
import * as W from '../../framework';
import { VectorGeometry } from './vector-geometry';

const flatA = new W.Vec3();
const flatB = new W.Vec3();
const anglesA = new W.Vec3();
const anglesB = new W.Vec3();
const base = new W.Quat();
const inverse = new W.Quat();
const part = new W.Quat();

const localUp = new W.Vec3();
const localDirection = new W.Vec3();
const flatDirection = new W.Vec3();
const flatForward = new W.Vec3();
const turnedForward = new W.Vec3();
const turnedRight = new W.Vec3();
const turn = new W.Quat();

/** Rotation helpers for cameras that look along +z. The last argument gets the result and can't also be an input. */
export class RotationGeometry {
  static Normalized(q: Xyzw, out: W.Quat): void {
    W.Quat.normalize(q, out);
  }

  static AngleAxis(axis: Xyz, degrees: number, out: W.Quat): void {
    W.Quat.createFromAxisAngle(axis, degrees * W.Mathf.DegToRad, out);
  }

  /** Interpolates two camera rotations by yaw, pitch and roll, which keeps the horizon level. */
  static SlerpWithUp(a: Xyzw, b: Xyzw, t: number, up: Xyz, out: W.Quat): void {
    W.Vec3.transformQuat(W.Vec3.FW, a, flatA);
    W.Vec3.transformQuat(W.Vec3.FW, b, flatB);
    W.Vec3.onPlane(flatA, up, flatA);
    W.Vec3.onPlane(flatB, up, flatB);
    if (VectorGeometry.AlmostZero(flatA) || VectorGeometry.AlmostZero(flatB)) {
      W.Quat.slerp(a, b, t, out);
      return;
    }
    W.Quat.LoRo(flatA, up, base);
    W.Quat.invert(base, inverse);
    W.Quat.multiply(inverse, a, part);
    W.Quat.getYawPitchRoll(part, anglesA);
    W.Quat.multiply(inverse, b, part);
    W.Quat.getYawPitchRoll(part, anglesB);
    W.Quat.createFromYawPitchRoll(
      lerpRadians(anglesA.x, anglesB.x, t),
      lerpRadians(anglesA.y, anglesB.y, t),
      lerpRadians(anglesA.z, anglesB.z, t),
      part,
    );
    W.Quat.multiply(base, part, out);
  }

  /** Pitch (x) and yaw (y) in degrees that turn the camera to the direction. */
  static GetCameraRotationToTarget(orientation: Xyzw, direction: Xyz, worldUp: Xyz, out: Xy): void {
    out.x = 0;
    out.y = 0;
    if (VectorGeometry.AlmostZero(direction)) return;
    W.Quat.invert(orientation, inverse);
    W.Vec3.transformQuat(worldUp, inverse, localUp);
    W.Vec3.transformQuat(direction, inverse, localDirection);

    W.Vec3.onPlane(localDirection, localUp, flatDirection);
    if (!VectorGeometry.AlmostZero(flatDirection)) {
      W.Vec3.onPlane(W.Vec3.FW, localUp, flatForward);
      if (VectorGeometry.AlmostZero(flatForward)) {
        // Looking straight up or down: the camera's own up or down axis serves as its forward direction.
        const edge = W.Vec3.dot(W.Vec3.FW, localUp) > 0 ? W.Vec3.DW : W.Vec3.UP;
        W.Vec3.onPlane(edge, localUp, flatForward);
      }
      out.y = VectorGeometry.SignedAngle(flatForward, flatDirection, localUp);
    }

    RotationGeometry.AngleAxis(localUp, out.y, turn);
    W.Vec3.transformQuat(W.Vec3.FW, turn, turnedForward);
    W.Vec3.transformQuat(W.Vec3.RI, turn, turnedRight);
    out.x = VectorGeometry.SignedAngle(turnedForward, localDirection, turnedRight);
  }

  /** Turns a camera by pitch and yaw as returned by `GetCameraRotationToTarget`. `out` may be `orientation` itself. */
  static ApplyCameraRotation(orientation: Xyzw, angles: Xy, up: Xyz, out: W.Quat): void {
    RotationGeometry.AngleAxis(up, angles.y, turn);
    W.Quat.multiply(turn, orientation, out);
    RotationGeometry.AngleAxis(W.Vec3.RI, angles.x, turn);
    W.Quat.multiply(out, turn, out);
  }
}

/** Interpolates two angles the shorter way round. */
function lerpRadians(a: number, b: number, t: number): number {
  return W.Mathf.LerpAngle(a * W.Mathf.RadToDeg, b * W.Mathf.RadToDeg, t) * W.Mathf.DegToRad;
}
