import type { Xy } from '../../engine';
import * as W from '../../framework';
import type { Camera } from '../../scene3d';
import { slopeOf, WIDEST_VIEW } from './view-angle';

const SMALLEST_PLANE = 0.001;

/** Lens fields that scene files may set. */
const recordKeys = ['FieldOfView', 'OrthographicSize', 'NearClipPlane', 'FarClipPlane', 'Dutch'] as const;

export type LensRecord = { readonly [key in (typeof recordKeys)[number]]?: number } & {
  readonly LensShift?: Readonly<Xy>;
};

/** Field of view, clip planes and roll of a virtual camera. */
export class CameraLens {
  /** Copied from the engine camera; scene files never set it. */
  Orthographic = false;
  /** Aspect ratio of the engine camera, stored as (ratio, 1); (0, 0) until it is known. */
  readonly SensorSize = new W.Vec2();
  /** Kept from the scene file, but unused. */
  LensShift?: Readonly<Xy>;

  constructor(
    /** Vertical, in degrees. */
    public FieldOfView = 40,
    /** Half the height of an orthographic view. */
    public OrthographicSize = 10,
    public NearClipPlane = 0.1,
    public FarClipPlane = 5000,
    /** Roll about the view direction, degrees. */
    public Dutch = 0,
  ) {}

  /** Creates a new lens on every read. */
  static get Default(): CameraLens {
    return new CameraLens();
  }

  static LensOfCamera(camera?: Camera | null): CameraLens {
    const lens = new CameraLens();
    if (!camera) return lens;
    lens.FieldOfView = camera.fieldOfView;
    lens.OrthographicSize = camera.orthographicVerticalSize / 2;
    lens.NearClipPlane = camera.near;
    lens.FarClipPlane = camera.far;
    lens.SnapshotCameraReadOnlyProperties(camera);
    return lens;
  }

  static Lerp(a: CameraLens, b: CameraLens, t: number, out: CameraLens): void {
    const part = W.Mathf.Clamp01(t);
    for (const key of recordKeys) out[key] = W.Mathf.Lerp(a[key], b[key], part);
    W.Vec2.lerp(a.SensorSize, b.SensorSize, part, out.SensorSize);
    out.Orthographic = a.Orthographic && b.Orthographic;
  }

  get Aspect(): number {
    return this.SensorSize.y === 0 ? 1 : this.SensorSize.x / this.SensorSize.y;
  }

  /** Half the visible height at this distance from the camera. */
  halfHeightAt(distance: number): number {
    return this.Orthographic ? this.OrthographicSize : slopeOf(this.FieldOfView) * distance;
  }

  /** Copies what only the engine camera decides: the kind of projection and the aspect ratio. */
  SnapshotCameraReadOnlyProperties(source: CameraLens | Camera | null): void {
    if (!source) return;
    if (source instanceof CameraLens) {
      this.Orthographic = source.Orthographic;
      source.SensorSize.cloneTo(this.SensorSize);
    } else {
      this.Orthographic = source.orthographic;
      this.SensorSize.setValue(source.aspect, 1);
    }
  }

  read(record: LensRecord): void {
    for (const key of recordKeys) this[key] = record[key] ?? this[key];
    this.LensShift = record.LensShift ?? this.LensShift;
  }

  /** Clamps clip planes and field of view to values that can be rendered. */
  Validate(): void {
    if (!this.Orthographic) this.NearClipPlane = Math.max(this.NearClipPlane, SMALLEST_PLANE);
    this.FarClipPlane = Math.max(this.FarClipPlane, this.NearClipPlane + SMALLEST_PLANE);
    this.FieldOfView = W.Mathf.Clamp(this.FieldOfView, 0.01, WIDEST_VIEW);
  }

  cloneTo(out: CameraLens): void {
    for (const key of recordKeys) out[key] = this[key];
    out.SnapshotCameraReadOnlyProperties(this);
  }
}
