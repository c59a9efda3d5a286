import type { Xyz, Xyzw } from '../../engine';
import * as W from '../../framework';
import type { Node3D } from '../../scene3d';
import { RotationGeometry } from '../geometry/rotation-geometry';
import { VectorGeometry } from '../geometry/vector-geometry';
import type { CameraState } from '../state/camera-state';
import { Stage } from '../virtual-camera/stage-component';
import { FovCache } from './fov-cache';
import { keepBandOffPoles } from './pole-guard';
import { beyond, guideSettings, ScreenGuideStage } from './screen-guide-stage';

const NO_DAMPING = -1;

const place = new W.Vec3();
const view = new W.Vec3();
const ahead = new W.Vec3();
const middle = new W.Vec3();
const turn = new W.Quat();
const carried = new W.Quat();
const offset = new W.Vec2();
const soft = new W.Rect();
const hard = new W.Rect();
const tracked = new W.Vec3();
const band = new W.Rect();

/** Rotates the camera, without moving it, to keep the look-at target at a given point of the screen. */
export class Composer extends ScreenGuideStage {
  readonly Stage = Stage.Aim;
  /** Damping times in seconds. */
  m_HorizontalDamping = 0.5;
  m_VerticalDamping = 0.5;
  protected readonly settings = ['m_HorizontalDamping', 'm_VerticalDamping', ...guideSettings];

  private readonly m_CameraPositionPrevFrame = new W.Vec3();
  private readonly m_LookAtPointPrevFrame = new W.Vec3();
  private readonly m_CameraOrientationPrevFrame = new W.Quat();
  /** Pitch and yaw in degrees from the view direction to `m_FramedPoint`, in the previous frame. */
  private readonly m_ScreenOffsetPrevFrame = new W.Vec2();
  private readonly mCache = new FovCache();

  get IsValid(): boolean {
    return this.enabled && this.LookAtTarget !== null;
  }

  /** Adds `m_TrackedObjectOffset` to the look-at point, so that later stages and blends use it too. */
  override PrePipelineMutateCameraState(state: CameraState, deltaTime: number): void {
    if (!this.IsValid || !state.HasLookAt) return;
    const time = this.goesOn(deltaTime) ? deltaTime : NO_DAMPING;
    this.TrackLookAtPoint(state.ReferenceLookAt, state.ReferenceUp, time).cloneTo(state.ReferenceLookAt);
  }

  /**
   * Returns `point` plus `m_TrackedObjectOffset`, in a vector that the next call overwrites. Sets `m_FramedPoint` to
   * the same point plus the lookahead.
   */
  TrackLookAtPoint(point: Xyz, up: Xyz, deltaTime: number): W.Vec3 {
    tracked.setValue(point.x, point.y, point.z);
    if (this.LookAtTarget) {
      this.LookAtTargetRot(turn);
      W.Vec3.transformQuat(this.m_TrackedObjectOffset, turn, ahead);
      W.Vec3.add(tracked, ahead, tracked);
    }
    this.lookAhead(tracked, up, this.VirtualCamera?.PreviousStateIsValid ? deltaTime : NO_DAMPING, ahead);
    W.Vec3.add(tracked, ahead, this.m_FramedPoint);
    return tracked;
  }

  MutateCameraState(state: CameraState, deltaTime: number): void {
    // `HasLookAt` isn't enough: a body stage may have set a look-at point although there is no look-at target.
    if (!this.IsValid || !state.HasLookAt) return;
    const goesOn = this.goesOn(deltaTime);
    state.CorrectedPosition(place);
    this.keepLookaheadOnItsSide(state.ReferenceLookAt);
    W.Vec3.subtract(this.m_FramedPoint, place, view);
    const distance = W.Vec3.scalarLength(view);
    if (distance < this.Epsilon) {
      if (goesOn) this.m_CameraOrientationPrevFrame.cloneTo(state.RawOrientation);
      return;
    }
    this.GetSoftGuideRect(soft);
    this.GetHardGuideRect(hard);
    this.mCache.UpdateFovCache(state.Lens, soft, hard, distance);
    if (goesOn) this.goOn(state, deltaTime);
    else this.startAfresh(state);
    this.remember(state);
  }

  override OnTargetObjectWarped(target: Node3D, positionDelta: Xyz): void {
    if (target !== this.LookAtTarget) return;
    W.Vec3.add(this.m_CameraPositionPrevFrame, positionDelta, this.m_CameraPositionPrevFrame);
    W.Vec3.add(this.m_LookAtPointPrevFrame, positionDelta, this.m_LookAtPointPrevFrame);
    this.m_Predictor.ApplyPositionDelta(positionDelta);
  }

  override ForceCameraPosition(position: Xyz, rotation: Xyzw): void {
    super.ForceCameraPosition(position, rotation);
    this.m_CameraPositionPrevFrame.setValue(position.x, position.y, position.z);
    this.m_CameraOrientationPrevFrame.setValue(rotation.x, rotation.y, rotation.z, rotation.w);
  }

  override GetMaxDampTime(): number {
    return Math.max(this.m_HorizontalDamping, this.m_VerticalDamping);
  }

  /** For a target that runs towards the camera: stops `m_FramedPoint` halfway between them. */
  private keepLookaheadOnItsSide(target: W.Vec3): void {
    const framed = this.m_FramedPoint;
    W.Vec3.subtract(framed, target, ahead);
    if (VectorGeometry.AlmostZero(ahead)) return;
    W.Vec3.lerp(place, target, 0.5, middle);
    W.Vec3.subtract(target, middle, view);
    W.Vec3.subtract(framed, middle, middle);
    if (W.Vec3.dot(view, middle) >= 0) return;
    W.Vec3.lerp(target, framed, W.Vec3.scalarLength(view) / W.Vec3.scalarLength(ahead), framed);
  }

  private startAfresh(state: CameraState): void {
    W.Vec3.transformQuat(W.Vec3.FW, state.RawOrientation, view);
    W.Quat.LoRo(view, state.ReferenceUp, turn);
    this.mCache.mFovSoftGuideRect.cloneTo(band);
    if (this.m_CenterOnActivate) band.Set(band.x + band.width / 2, band.y + band.height / 2, 0, 0);
    this.turnTo(state, state.ReferenceLookAt, NO_DAMPING);
  }

  /** Continues damping from where the target was on the screen in the last frame. */
  private goOn(state: CameraState, deltaTime: number): void {
    const { ReferenceUp: up, CarriedOffset } = state;
    W.Vec3.subtract(this.m_LookAtPointPrevFrame, this.m_CameraPositionPrevFrame, view);
    W.Vec3.cross(view, up, ahead);
    // Keeps the previous frame's rotation if the target is straight above or below the camera.
    if (VectorGeometry.AlmostZero(ahead)) this.m_CameraOrientationPrevFrame.cloneTo(turn);
    else {
      const { DegToRad } = W.Mathf;
      const { x, y, z } = CarriedOffset;
      W.Quat.createFromYawPitchRoll(y * DegToRad, x * DegToRad, z * DegToRad, carried);
      W.Vec3.transformQuat(view, carried, view);
      W.Quat.LoRo(view, up, turn);
      W.Vec2.scale(this.m_ScreenOffsetPrevFrame, -1, offset);
      RotationGeometry.ApplyCameraRotation(turn, offset, up, turn);
    }
    this.mCache.mFovSoftGuideRect.cloneTo(band);
    this.turnTo(state, this.m_FramedPoint, deltaTime);
    if (this.VirtualCamera!.LookAtAttachment <= 1 - this.Epsilon) return;
    this.mCache.mFovHardGuideRect.cloneTo(band);
    this.turnTo(state, state.ReferenceLookAt, NO_DAMPING);
  }

  private remember(state: CameraState): void {
    const orientation = this.m_CameraOrientationPrevFrame;
    RotationGeometry.Normalized(turn, orientation);
    orientation.cloneTo(state.RawOrientation);
    place.cloneTo(this.m_CameraPositionPrevFrame);
    this.m_FramedPoint.cloneTo(this.m_LookAtPointPrevFrame);
    W.Vec3.subtract(this.m_FramedPoint, place, view);
    const { m_ScreenOffsetPrevFrame: last } = this;
    RotationGeometry.GetCameraRotationToTarget(orientation, view, state.ReferenceUp, last);
  }

  private turnTo(state: CameraState, target: Xyz, deltaTime: number): void {
    const { mFov, mFovH } = this.mCache;
    this.RotateToScreenBounds(state, band, target, turn, mFov, mFovH, deltaTime);
  }

  /** Narrows `rect`, a band of the field of view, if it reaches past straight up or down. Returns true if it did. */
  KeepBandOffPoles(rect: W.Rect, direction: Xyz, up: Xyz, fov: number): boolean {
    return keepBandOffPoles(rect, direction, up, fov);
  }

  /**
   * Rotates `orientation`, with damping, to bring the target into `rect` (fractions of the field of view). Narrows
   * `rect` if it reaches past straight up or down.
   */
  RotateToScreenBounds(
    state: CameraState,
    rect: W.Rect,
    target: Xyz,
    orientation: W.Quat,
    fov: number,
    fovH: number,
    deltaTime: number,
  ): void {
    const { ReferenceUp: up } = state;
    state.CorrectedPosition(view);
    W.Vec3.subtract(target, view, view);
    this.KeepBandOffPoles(rect, view, up, fov);
    RotationGeometry.GetCameraRotationToTarget(orientation, view, up, offset);
    // `rect` is measured downwards from the top of the view, `offset.x` upwards from its centre.
    offset.x = beyond(offset.x, (0.5 - rect.yMax) * fov, (0.5 - rect.yMin) * fov);
    offset.y = beyond(offset.y, (rect.xMin - 0.5) * fovH, (rect.xMax - 0.5) * fovH);
    const camera = this.VirtualCamera;
    if (deltaTime >= 0 && camera?.PreviousStateIsValid) {
      offset.x = camera.DetachedLookAtTargetDamp(offset.x, this.m_VerticalDamping, deltaTime);
      offset.y = camera.DetachedLookAtTargetDamp(offset.y, this.m_HorizontalDamping, deltaTime);
    }
    RotationGeometry.ApplyCameraRotation(orientation, offset, up, orientation);
  }
}
