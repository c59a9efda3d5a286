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

/** Turns the camera, never moves it, so that the look-at target stays at its point of the screen. */
export class Composer extends ScreenGuideStage {
  readonly Stage = Stage.Aim;
  /** Seconds. */
  m_HorizontalDamping = 0.5;
  m_VerticalDamping = 0.5;
  protected readonly settings = ['m_HorizontalDamping', 'm_VerticalDamping', ...guideSettings];

  private readonly m_CameraPositionPrevFrame = new W.Vec3();
  private readonly m_LookAtPointPrevFrame = new W.Vec3();
  private readonly m_CameraOrientationPrevFrame = new W.Quat();
  /** Degrees from the middle of the picture to the framed point. */
  private readonly m_ScreenOffsetPrevFrame = new W.Vec2();
  private readonly mCache = new FovCache();

  get IsValid(): boolean {
    return this.enabled && this.LookAtTarget !== null;
  }

  /** The stages and blends after this one see the look-at point with the offset. */
  override PrePipelineMutateCameraState(state: CameraState, deltaTime: number): void {
    if (!this.IsValid || !state.HasLookAt) return;
    const time = this.goesOn(deltaTime) ? deltaTime : NO_DAMPING;
    this.TrackLookAtPoint(state.ReferenceLookAt, state.ReferenceUp, time).cloneTo(state.ReferenceLookAt);
  }

  /** The look-at point with the offset, good until the next call. The lookahead only shows in what is framed. */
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
    // The state alone does not tell: a body stage may have given it a look-at point.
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

  /** A point that runs towards the camera must not be led past it. */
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

  /** Starts from where the target stood in the last picture. */
  private goOn(state: CameraState, deltaTime: number): void {
    const { ReferenceUp: up, CarriedOffset } = state;
    W.Vec3.subtract(this.m_LookAtPointPrevFrame, this.m_CameraPositionPrevFrame, view);
    W.Vec3.cross(view, up, ahead);
    // Straight above or below the camera the target gives no bearing: the last one holds.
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

  /** True when the band got narrower. */
  KeepBandOffPoles(rect: W.Rect, direction: Xyz, up: Xyz, fov: number): boolean {
    return keepBandOffPoles(rect, direction, up, fov);
  }

  /** Turns the orientation until the target lies inside the band, which may get narrower on the way. */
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
    // The band counts from the top, the angle upwards.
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
