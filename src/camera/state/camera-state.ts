import * as W from '../../framework';
import { RotationGeometry } from '../geometry/rotation-geometry';
import { EPSILON } from '../geometry/tolerance';
import { CameraLens } from './camera-lens';
import { CustomBlendables, type WeightedBlendable } from './custom-blendables';
import { blendStates, interpolateFieldOfView } from './state-blend';

const roll = new W.Quat();

/**
 * Position, rotation and lens of a camera at one moment. Unrotated, it looks along +z; `showState` converts this for
 * the engine camera, which looks along -z.
 */
export class CameraState {
  /** Default state to copy from; never written. */
  static readonly I: Readonly<CameraState> = new CameraState();

  readonly Lens = new CameraLens();
  readonly ReferenceUp = new W.Vec3(0, 1, 0);
  /** The point that the camera looks at; NaN if there is none. */
  readonly ReferenceLookAt = CameraState.UnsetPoint;
  /** Position and rotation before the corrections are applied. */
  readonly RawPosition = new W.Vec3();
  readonly RawOrientation = new W.Quat();
  readonly PositionCorrection = new W.Vec3();
  readonly OrientationCorrection = new W.Quat();
  /**
   * Rotation in degrees, set by code outside the rig, by which `Composer` turns the previous frame's view direction.
   * Blends don't interpolate it.
   */
  readonly CarriedOffset = new W.Vec3();
  /** Rating of the view for code outside the rig, 1 is good. The rig only copies and interpolates it. */
  ShotQuality = 1;
  /** `BlendHint` flags: how this state blends with others, and which parts are ignored. */
  BlendHint = 0;
  /**
   * Weighted objects added by code outside the rig. The game itself adds none, so the list is created with the first.
   */
  private blendables?: CustomBlendables;

  /** Creates a new state on every read. */
  static get Default(): CameraState {
    return new CameraState();
  }

  static get UnsetPoint(): W.Vec3 {
    return new W.Vec3(Number.NaN, Number.NaN, Number.NaN);
  }

  /** Interpolates between the states `a` and `b`: `Lerp(a, b, t, out)`. `out` must be neither of them. */
  static readonly Lerp = blendStates;
  static readonly InterpolateFieldOfView = interpolateFieldOfView;

  get HasLookAt(): boolean {
    return !Number.isNaN(this.ReferenceLookAt.x);
  }

  CorrectedPosition(out: W.Vec3): void {
    W.Vec3.add(this.RawPosition, this.PositionCorrection, out);
  }

  FinalPosition(out: W.Vec3): void {
    this.CorrectedPosition(out);
  }

  AdjustedOrientation(out: W.Quat): void {
    W.Quat.multiply(this.RawOrientation, this.OrientationCorrection, out);
  }

  /** Rotation with the corrections and the roll of the lens. */
  FinalOrientation(out: W.Quat): void {
    this.AdjustedOrientation(out);
    if (Math.abs(this.Lens.Dutch) <= EPSILON) return;
    RotationGeometry.AngleAxis(W.Vec3.FW, this.Lens.Dutch, roll);
    W.Quat.multiply(out, roll, out);
  }

  // Custom blendables, added by code outside the rig: the first four as properties, the others as a list.
  get mCustom0(): WeightedBlendable {
    return this.GetCustomBlendable(0);
  }
  get mCustom1(): WeightedBlendable {
    return this.GetCustomBlendable(1);
  }
  get mCustom2(): WeightedBlendable {
    return this.GetCustomBlendable(2);
  }
  get mCustom3(): WeightedBlendable {
    return this.GetCustomBlendable(3);
  }
  get m_CustomOverflow(): readonly WeightedBlendable[] | null {
    return this.blendables?.from(4) ?? null;
  }

  get NumCustomBlendables(): number {
    return this.blendables?.count ?? 0;
  }
  GetCustomBlendable(index: number): WeightedBlendable {
    return this.blendables?.get(index) ?? { m_Custom: null, m_Weight: 0 };
  }
  /** Index of an object that code outside the rig has added to this state; -1 if it isn't there. */
  FindCustomBlendable(custom: object): number {
    return this.blendables?.find(custom) ?? -1;
  }
  MergeCustomBlendable(blendable: WeightedBlendable): void {
    this.blendables ??= new CustomBlendables();
    this.blendables.merge(blendable);
  }
  forgetBlendables(): void {
    this.blendables?.clear();
  }

  /** Copies everything except the custom blendables, which are cleared in `out`. */
  cloneTo(out: CameraState): void {
    this.Lens.cloneTo(out.Lens);
    this.ReferenceUp.cloneTo(out.ReferenceUp);
    this.ReferenceLookAt.cloneTo(out.ReferenceLookAt);
    this.RawPosition.cloneTo(out.RawPosition);
    this.RawOrientation.cloneTo(out.RawOrientation);
    this.PositionCorrection.cloneTo(out.PositionCorrection);
    this.OrientationCorrection.cloneTo(out.OrientationCorrection);
    this.CarriedOffset.cloneTo(out.CarriedOffset);
    out.ShotQuality = this.ShotQuality;
    out.BlendHint = this.BlendHint;
    out.forgetBlendables();
  }
}
