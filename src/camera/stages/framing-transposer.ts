import type { Xy, Xyz, Xyzw } from '../../engine';
import * as W from '../../framework';
import type { Node3D } from '../../scene3d';
import type { RigCamera } from '../blend/rig-camera';
import type { CameraState } from '../state/camera-state';
import { WIDEST_VIEW } from '../state/view-angle';
import { Stage } from '../virtual-camera/stage-component';
import type { TransitionSettings } from '../virtual-camera/transition-settings';
import type { VirtualCameraBase } from '../virtual-camera/virtual-camera-base';
import { framingSettings } from './framing-settings';
import { GroupFramingStage } from './group-framing';
import { beyond } from './screen-guide-stage';

const target = new W.Vec3();
const position = new W.Vec3();
const turn = new W.Quat();
const damping = new W.Vec3();
const zone = new W.Rect();
// All in the camera's local axes. `place`: its previous position. `seen`: a point relative to `place`. `step`: the
// camera's movement in this frame. `rest`: what `step` still lacks to bring the point into its zone.
const place = new W.Vec3();
const seen = new W.Vec3();
const step = new W.Vec3();
const rest = new W.Vec3();

/** Moves the camera, without rotating it, to keep the follow target at a given point of the screen. */
export class FramingTransposer extends GroupFramingStage {
  static readonly arr = framingSettings;

  readonly Stage = Stage.Body;
  readonly kMinimumCameraDistance = 0.01;
  /** Damping times in seconds, along the camera's local axes. */
  m_XDamping = 1;
  m_YDamping = 1;
  /** Damps only the target's movement: when the camera turns, it swings round the target without damping. */
  m_TargetMovementOnly = true;
  m_DeadZoneDepth = 0;
  m_UnlimitedSoftZone = false;
  protected readonly settings = FramingTransposer.arr;

  private readonly m_PreviousCameraPosition = new W.Vec3();
  private readonly m_PreviousCameraOrientation = new W.Quat();
  /** True if the next step starts from the pose of the previously live camera. */
  private InheritingPosition = false;

  get IsValid(): boolean {
    return this.enabled && this.FollowTarget !== null;
  }

  MutateCameraState(state: CameraState, deltaTime: number): void {
    const camera = this.VirtualCamera;
    const goesOn = this.goesOn(deltaTime);
    if (!goesOn) this.startFrom(state);
    if (camera && this.IsValid) this.follow(camera, state, goesOn, deltaTime);
    this.InheritingPosition = false;
  }

  override OnTransitionFromCamera(
    from: RigCamera | null,
    _worldUp: Xyz,
    _deltaTime: number,
    transitions: TransitionSettings,
  ): boolean {
    if (!from || !transitions.m_InheritPosition) return false;
    from.State.RawPosition.cloneTo(this.m_PreviousCameraPosition);
    from.State.RawOrientation.cloneTo(this.m_PreviousCameraOrientation);
    this.InheritingPosition = true;
    return true;
  }

  override OnTargetObjectWarped(node: Node3D, positionDelta: Xyz): void {
    if (node !== this.FollowTarget) return;
    W.Vec3.add(this.m_PreviousCameraPosition, positionDelta, this.m_PreviousCameraPosition);
    this.m_Predictor.ApplyPositionDelta(positionDelta);
  }

  override ForceCameraPosition(place: Xyz, rotation: Xyzw): void {
    super.ForceCameraPosition(place, rotation);
    this.m_PreviousCameraPosition.setValue(place.x, place.y, place.z);
    this.m_PreviousCameraOrientation.setValue(rotation.x, rotation.y, rotation.z, rotation.w);
  }

  override GetMaxDampTime(): number {
    return Math.max(this.m_XDamping, this.m_YDamping, this.m_ZDamping);
  }

  /** Clamps distances and lens limits to valid ranges. */
  ClampSettings(): void {
    this.m_CameraDistance = Math.max(this.m_CameraDistance, this.kMinimumCameraDistance);
    this.m_DeadZoneDepth = Math.max(this.m_DeadZoneDepth, 0);
    this.m_GroupFramingSize = Math.max(this.m_GroupFramingSize, 0.001);
    this.m_MaxDollyIn = Math.max(this.m_MaxDollyIn, 0);
    this.m_MaxDollyOut = Math.max(this.m_MaxDollyOut, 0);
    this.m_MinimumDistance = Math.max(this.m_MinimumDistance, 0);
    this.m_MaximumDistance = Math.max(this.m_MaximumDistance, this.m_MinimumDistance);
    this.m_MinimumFOV = Math.max(this.m_MinimumFOV, 1);
    this.m_MaximumFOV = W.Mathf.Clamp(this.m_MaximumFOV, this.m_MinimumFOV, WIDEST_VIEW);
    this.m_MinimumOrthoSize = Math.max(this.m_MinimumOrthoSize, 0.01);
    this.m_MaximumOrthoSize = Math.max(this.m_MaximumOrthoSize, this.m_MinimumOrthoSize);
  }

  /**
   * Converts a screen rectangle (fractions, y down) to world units (y up). `halfHeight` is half the screen's height.
   */
  ScreenToOrtho(rect: W.Rect, halfHeight: number, aspect: number, out: W.Rect): void {
    const height = 2 * halfHeight;
    const width = height * aspect;
    out.Set(width * (rect.x - 0.5), height * (0.5 - rect.yMax), width * rect.width, height * rect.height);
  }

  /** Offset from the rectangle's nearest point to a point outside; 0 for a point inside. */
  OutsideOffset({ x, y }: Xy, rect: W.Rect, out: W.Vec3): void {
    out.setValue(beyond(x, rect.xMin, rect.xMax), beyond(y, rect.yMin, rect.yMax), 0);
  }

  private get centresNow(): boolean {
    return this.m_CenterOnActivate && !this.InheritingPosition;
  }

  /** Resets the stage when there is no valid previous frame to continue from. */
  private startFrom(state: CameraState): void {
    this.m_Predictor.Reset();
    this.startLens(state.Lens);
    state.RawPosition.cloneTo(this.m_PreviousCameraPosition);
    state.RawOrientation.cloneTo(this.m_PreviousCameraOrientation);
    if (!this.centresNow) return;
    this.FollowTargetPosition(position);
    W.Vec3.transformQuat(W.Vec3.BK, state.RawOrientation, this.m_PreviousCameraPosition);
    W.Vec3.scale(this.m_PreviousCameraPosition, this.m_CameraDistance, this.m_PreviousCameraPosition);
    W.Vec3.add(this.m_PreviousCameraPosition, position, this.m_PreviousCameraPosition);
  }

  private follow(camera: VirtualCameraBase, state: CameraState, goesOn: boolean, deltaTime: number): void {
    const { Lens, RawOrientation, RawPosition } = state;
    const { framedGroup: group, m_FramedPoint: framed } = this;
    const timeSinceLast = goesOn ? deltaTime : -1;
    if (group) this.ComputeGroupBounds(group, state, target);
    else this.findTarget();
    this.lookAhead(target, state.ReferenceUp, timeSinceLast, framed);
    if (group) this.moveBounds(framed, RawOrientation);
    W.Vec3.add(target, framed, framed);
    if (!state.HasLookAt) target.cloneTo(state.ReferenceLookAt);
    const height = group ? this.groupHeight(Lens) : 0;
    const distance = group ? this.groupDistance(height, Lens) : this.m_CameraDistance;

    if (goesOn && this.m_TargetMovementOnly) this.swingRound(RawOrientation);
    RawOrientation.cloneTo(this.m_PreviousCameraOrientation);
    W.Quat.invert(RawOrientation, turn);
    W.Vec3.transformQuat(this.m_PreviousCameraPosition, turn, place);
    see(framed);

    const near = Math.max(this.kMinimumCameraDistance, distance - this.m_DeadZoneDepth / 2);
    const far = Math.max(near, distance + this.m_DeadZoneDepth / 2);
    step.setValue(0, 0, beyond(seen.z, near, far));
    const halfHeight = Lens.halfHeightAt(seen.z - step.z);

    this.GetSoftGuideRect(zone);
    if (!goesOn && this.centresNow) zone.Set(zone.x + zone.width / 2, zone.y + zone.height / 2, 0, 0);
    this.keepInside(zone, halfHeight, Lens.Aspect);
    if (goesOn) {
      damping.setValue(this.m_XDamping, this.m_YDamping, this.m_ZDamping);
      camera.DetachedFollowTargetDamp(step, damping, deltaTime);
      if (!this.m_UnlimitedSoftZone && camera.FollowTargetAttachment > 1 - this.Epsilon) {
        this.GetHardGuideRect(zone);
        see(target);
        this.keepInside(zone, halfHeight, Lens.Aspect);
      }
    }

    W.Vec3.add(place, step, place);
    W.Vec3.transformQuat(place, RawOrientation, RawPosition);
    RawPosition.cloneTo(this.m_PreviousCameraPosition);
    if (group) this.fitLens(camera, state, target, height, timeSinceLast);
  }

  /** Extends `step`, the camera's movement, until the point in `seen` lies inside `guide`, a zone of the screen. */
  private keepInside(guide: W.Rect, halfHeight: number, aspect: number): void {
    this.ScreenToOrtho(guide, halfHeight, aspect, guide);
    W.Vec3.subtract(seen, step, rest);
    this.OutsideOffset(rest, guide, rest);
    W.Vec3.add(step, rest, step);
  }

  private findTarget(): void {
    this.FollowTargetRotation(turn);
    this.FollowTargetPosition(position);
    W.Vec3.transformQuat(this.m_TrackedObjectOffset, turn, target);
    W.Vec3.add(target, position, target);
  }

  /** Rotates the previous camera position round `m_FramedPoint`, by as much as the camera has turned since. */
  private swingRound(orientation: W.Quat): void {
    const { m_PreviousCameraPosition: last, m_FramedPoint: framed } = this;
    W.Quat.subtract(this.m_PreviousCameraOrientation, orientation, turn);
    W.Vec3.subtract(last, framed, last);
    W.Vec3.transformQuat(last, turn, last);
    W.Vec3.add(last, framed, last);
  }
}

/** Sets `seen` to the point in the camera's local space. `turn` must contain the inverse of the camera's rotation. */
function see(point: Xyz): void {
  W.Vec3.transformQuat(point, turn, seen);
  W.Vec3.subtract(seen, place, seen);
}
