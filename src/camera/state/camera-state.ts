import * as W from '../../framework';
import { RotationGeometry } from '../geometry/rotation-geometry';
import { EPSILON } from '../geometry/tolerance';
import { CameraLens } from './camera-lens';
import { CustomBlendables, type WeightedBlendable } from './custom-blendables';
import { blendStates, interpolateFieldOfView } from './state-blend';

const roll = new W.Quat();

/**
 * One shot: where the camera stands, how it is turned and through which lens it looks.
 * Rotations look along +z here; only the brain turns them into the view of the engine camera.
 */
export class CameraState {
  /** Shared source to copy from, never written. */
  static readonly I: Readonly<CameraState> = new CameraState();

  readonly Lens = new CameraLens();
  readonly ReferenceUp = new W.Vec3(0, 1, 0);
  /** The point the shot looks at, NaN without one. */
  readonly ReferenceLookAt = CameraState.UnsetPoint;
  /** Place and turn before the corrections. */
  readonly RawPosition = new W.Vec3();
  readonly RawOrientation = new W.Quat();
  readonly PositionCorrection = new W.Vec3();
  readonly OrientationCorrection = new W.Quat();
  /** Degrees by which a stage may turn its previous look; copied, never blended. */
  readonly CarriedOffset = new W.Vec3();
  /** 1 is a good shot. */
  ShotQuality = 1;
  /** Bits of `BlendHint`. */
  BlendHint = 0;
  /** None until the first one comes: the game's own shots have none. */
  private blendables?: CustomBlendables;

  /** A new state on every read. */
  static get Default(): CameraState {
    return new CameraState();
  }

  static get UnsetPoint(): W.Vec3 {
    return new W.Vec3(Number.NaN, Number.NaN, Number.NaN);
  }

  /** (a, b, t, out) mixes two shots; out must be neither of them. */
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

  /** With the roll of the lens. */
  FinalOrientation(out: W.Quat): void {
    this.AdjustedOrientation(out);
    if (Math.abs(this.Lens.Dutch) <= EPSILON) return;
    RotationGeometry.AngleAxis(W.Vec3.FW, this.Lens.Dutch, roll);
    W.Quat.multiply(out, roll, out);
  }

  // The blendables by the names of their places.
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
  /** -1 when the shot does not carry it. */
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

  /** The blendables stay behind: the copy has none. */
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
