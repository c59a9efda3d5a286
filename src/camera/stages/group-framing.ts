import type { Xyz } from '../../engine';
import * as W from '../../framework';
import { RotationGeometry } from '../geometry/rotation-geometry';
import type { CameraLens } from '../state/camera-lens';
import type { CameraState } from '../state/camera-state';
import { angleOf, slopeOf, WIDEST_VIEW } from '../state/view-angle';
import { Box } from '../targets/group-bounds';
import type { TargetGroup } from '../targets/target-group';
import type { VirtualCameraBase } from '../virtual-camera/virtual-camera-base';
import { ScreenGuideStage } from './screen-guide-stage';

/** Dimension of a target group that is fitted to the screen. With `None`, a group is followed like a single node. */
const FramingMode = { Width: 0, Height: 1, LargerOfBoth: 2, None: 3 } as const;
/** What fits a group to the screen: the lens, the camera's distance, or the distance first and then the lens. */
const AdjustmentMode = { Zoom: 0, Dolly: 1, DollyThenZoom: 2 } as const;

/** Largest angle in degrees from the view direction to a group's edge; also used if the group surrounds the camera. */
const WIDEST_ANGLE = 89.5;

const observer = new W.M4();
const eye = new W.Vec3();
const forward = new W.Vec3();
const way = new W.Vec3();
const turn = new W.Quat();
const lowest = new W.Vec2();
const highest = new W.Vec2();
const middle = new W.Vec2();
/** Distances from the camera to the nearest (x) and the farthest point (y) of the group. */
const depths = new W.Vec2();

/** Base class of stages that position the camera and can fit a whole group of targets to the screen. */
export abstract class GroupFramingStage extends ScreenGuideStage {
  /** Damping time in seconds, for the distance and for changes of the lens. */
  m_ZDamping = 1;
  m_CameraDistance = 10;
  m_GroupFramingMode: number = FramingMode.LargerOfBoth;
  m_AdjustmentMode: number = AdjustmentMode.Zoom;
  /** Fraction of the screen's width or height that a group fills. */
  m_GroupFramingSize = 0.8;
  /**
   * To fit a group, the camera may come closer than `m_CameraDistance` by `m_MaxDollyIn`, or move away by
   * `m_MaxDollyOut`, within the minimum and maximum distance.
   */
  m_MaxDollyIn = 5000;
  m_MaxDollyOut = 5000;
  m_MinimumDistance = 1;
  m_MaximumDistance = 5000;
  /** Limits of the field of view in degrees, and of half the height of an orthographic view. */
  m_MinimumFOV = 3;
  m_MaximumFOV = 60;
  m_MinimumOrthoSize = 1;
  m_MaximumOrthoSize = 5000;
  /** Height that always stays visible, however small the group is. */
  readonly kMinimumGroupSize = 0.01;
  /** Bounding box of the group in the camera's local axes. */
  private readonly LastBounds = new Box();
  /** Field of view, or orthographic size, in the last frame. */
  private m_prevFOV = 0;

  /** The target group to fit to the screen; null if there is none, or if groups are followed like single nodes. */
  protected get framedGroup(): TargetGroup | null {
    const { FollowGroup: group } = this;
    return group && this.m_GroupFramingMode !== FramingMode.None && !group.IsEmpty ? group : null;
  }

  protected startLens({ Orthographic, OrthographicSize, FieldOfView }: CameraLens): void {
    this.m_prevFOV = Orthographic ? OrthographicSize : FieldOfView;
  }

  /**
   * Computes `LastBounds`. Sets `out` to the centre of the group's front, from which the camera's distance is measured.
   */
  ComputeGroupBounds(group: TargetGroup, state: CameraState, out: W.Vec3): void {
    const { RawPosition, RawOrientation, Lens } = state;
    const { LastBounds: bounds } = this;
    W.Vec3.transformQuat(W.Vec3.FW, RawOrientation, forward);
    observe(RawPosition, RawOrientation);
    group.GetViewBoundingBox(observer, bounds);
    const reach = bounds.extent.z;
    if (!Lens.Orthographic) {
      // Moves `eye`, from where the group is measured, back until the whole group is in front of it.
      W.M4.MultiplyPoint3x4(observer, bounds.center, eye);
      W.Vec3.scale(forward, Math.max(bounds.center.z, reach) + reach, way);
      W.Vec3.subtract(eye, way, eye);
      GroupFramingStage.GetScreenSpaceGroupBoundingBox(group, eye, RawOrientation, bounds);
    }
    W.M4.MultiplyPoint3x4(observer, bounds.center, out);
    W.Vec3.scale(forward, reach, way);
    W.Vec3.subtract(out, way, out);
  }

  /** Shifts the group's bounds by the lookahead. */
  protected moveBounds(ahead: Xyz, orientation: W.Quat): void {
    W.Quat.invert(orientation, turn);
    W.Vec3.transformQuat(ahead, turn, way);
    W.Vec3.add(this.LastBounds.center, way, this.LastBounds.center);
  }

  /** Height that must be visible at the group's front to show the whole group. */
  protected groupHeight(lens: CameraLens): number {
    const { center, extent } = this.LastBounds;
    W.Vec3.scale(extent, 2 / this.m_GroupFramingSize, way);
    const height = Math.max(this.GetTargetHeight(way), this.kMinimumGroupSize);
    if (lens.Orthographic || extent.z >= center.z) return height;
    return (height * (center.z - extent.z)) / center.z;
  }

  protected groupDistance(height: number, lens: CameraLens): number {
    const usual = this.m_CameraDistance;
    if (lens.Orthographic || this.m_AdjustmentMode === AdjustmentMode.Zoom) return usual;
    const fitting = height / (2 * slopeOf(lens.FieldOfView));
    const allowed = W.Mathf.Clamp(fitting, this.m_MinimumDistance, this.m_MaximumDistance);
    return usual + W.Mathf.Clamp(allowed - usual, -this.m_MaxDollyIn, this.m_MaxDollyOut);
  }

  /** Adjusts the lens to the group; a negative `deltaTime` skips damping. */
  protected fitLens(
    camera: VirtualCameraBase,
    state: CameraState,
    front: Xyz,
    height: number,
    deltaTime: number,
  ): void {
    const { Lens } = state;
    if (Lens.Orthographic) {
      const { m_MinimumOrthoSize: min, m_MaximumOrthoSize: max } = this;
      const size = this.easeLens(camera, W.Mathf.Clamp(height / 2, min, max), deltaTime);
      Lens.OrthographicSize = W.Mathf.Clamp(size, min, max);
    } else if (this.m_AdjustmentMode !== AdjustmentMode.Dolly) {
      W.Vec3.subtract(front, state.RawPosition, way);
      const distance = W.Vec3.dot(way, forward);
      const fitting = angleOf(height / (2 * distance));
      const fov = distance > this.Epsilon ? fitting : WIDEST_VIEW;
      const allowed = W.Mathf.Clamp(fov, this.m_MinimumFOV, this.m_MaximumFOV);
      Lens.FieldOfView = this.easeLens(camera, allowed, deltaTime);
    }
  }

  private easeLens(camera: VirtualCameraBase, goal: number, deltaTime: number): number {
    const change = goal - this.m_prevFOV;
    const step = deltaTime < 0 ? change : camera.DetachedFollowTargetDamp(change, this.m_ZDamping, deltaTime);
    this.m_prevFOV += step;
    return this.m_prevFOV;
  }

  /** Height that must be visible to show the width `x`, the height `y` or both, depending on `m_GroupFramingMode`. */
  GetTargetHeight({ x, y }: Xyz): number {
    const byWidth = x / (this.VcamStateLens?.Aspect ?? 1);
    if (this.m_GroupFramingMode === FramingMode.Width) return byWidth;
    return this.m_GroupFramingMode === FramingMode.Height ? y : Math.max(byWidth, y);
  }

  /**
   * Centres the group in the view by moving `position` sideways, and `observer` with it. Sets `out` to the group's
   * bounding box as seen in perspective, with its width and height at the group's mean depth.
   */
  static GetScreenSpaceGroupBoundingBox(
    group: TargetGroup,
    position: W.Vec3,
    rotation: W.Quat,
    out: Box,
  ): void {
    observe(position, rotation);
    group.GetViewSpaceAngularBounds(observer, lowest, highest, depths);
    W.Vec2.lerp(lowest, highest, 0.5, middle);
    RotationGeometry.ApplyCameraRotation(W.Quat.I, middle, W.Vec3.UP, turn);
    way.setValue(0, 0, (depths.x + depths.y) / 2);
    W.Vec3.transformQuat(way, turn, way);
    way.z = 0;
    W.M4.MultiplyPoint3x4(observer, way, position);

    observe(position, rotation);
    group.GetViewSpaceAngularBounds(observer, lowest, highest, depths);
    const depth = (depths.x + depths.y) / 2;
    out.center.setValue(0, 0, depth);
    out.extent.setValue(
      slopeTo(lowest.y, highest.y) * depth,
      slopeTo(lowest.x, highest.x) * depth,
      (depths.y - depths.x) / 2,
    );
  }
}

/** Sets `observer` to the world matrix of this pose, in row-major order as `TargetGroup` expects it. */
function observe(position: Xyz, rotation: W.Quat): void {
  W.M4.compose(position, rotation, W.Vec3.ONE, observer);
  W.M4.transpose(observer, observer);
}

/**
 * Tangent of the angle from the view direction to the farther of two opposite edges, given by their angles in degrees.
 */
function slopeTo(low: number, high: number): number {
  const angle = depths.x > 0 ? Math.min(WIDEST_ANGLE, Math.max(high, Math.abs(low))) : WIDEST_ANGLE;
  return Math.tan(angle * W.Mathf.DegToRad);
}
