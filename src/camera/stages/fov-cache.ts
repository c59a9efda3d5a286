import * as W from '../../framework';
import type { CameraLens } from '../state/camera-lens';
import { angleOf, slopeOf } from '../state/view-angle';

/** Largest relative change in the size of an orthographic view for which the cached values are kept. */
const ORTHO_TOLERANCE = 0.01;

/**
 * Dead zone and soft zone in fractions of the field of view (0.5 is straight ahead) instead of the screen. Only
 * recomputed when the lens or a zone changes.
 */
export class FovCache {
  /** Vertical (`mFov`) and horizontal field of view in degrees. */
  mFov = 0;
  mFovH = 0;
  readonly mFovSoftGuideRect = new W.Rect();
  readonly mFovHardGuideRect = new W.Rect();
  private mAspect = 0;
  private mOrthoSizeOverDistance = 0;
  private readonly mSoftGuideRect = new W.Rect();
  private readonly mHardGuideRect = new W.Rect();

  UpdateFovCache(lens: CameraLens, soft: W.Rect, hard: W.Rect, targetDistance: number): void {
    const sameLens = lens.Orthographic ? this.keepsOrtho(lens, targetDistance) : this.keepsAngle(lens);
    const sameZones = soft.Equals(this.mSoftGuideRect) && hard.Equals(this.mHardGuideRect);
    if (sameLens && sameZones && lens.Aspect === this.mAspect) return;

    this.mAspect = lens.Aspect;
    this.mOrthoSizeOverDistance = lens.Orthographic ? Math.abs(lens.OrthographicSize / targetDistance) : 0;
    const slope = this.mOrthoSizeOverDistance || slopeOf(lens.FieldOfView);
    this.mFov = lens.Orthographic ? angleOf(slope) : lens.FieldOfView;
    this.mFovH = angleOf(slope * this.mAspect);
    soft.cloneTo(this.mSoftGuideRect);
    hard.cloneTo(this.mHardGuideRect);
    FovCache.GuideRectToFovRect(soft, this.mFov, this.mFovH, this.mAspect, this.mFovSoftGuideRect);
    FovCache.GuideRectToFovRect(hard, this.mFov, this.mFovH, this.mAspect, this.mFovHardGuideRect);
  }

  static GuideRectToFovRect(rect: W.Rect, fov: number, fovH: number, aspect: number, out: W.Rect): void {
    const slope = slopeOf(fov);
    const x = partOfAngle(rect.xMin, slope * aspect, fovH);
    const y = partOfAngle(rect.yMin, slope, fov);
    out.Set(x, y, partOfAngle(rect.xMax, slope * aspect, fovH) - x, partOfAngle(rect.yMax, slope, fov) - y);
  }

  private keepsAngle(lens: CameraLens): boolean {
    return lens.FieldOfView === this.mFov && this.mOrthoSizeOverDistance === 0;
  }

  private keepsOrtho(lens: CameraLens, targetDistance: number): boolean {
    const last = this.mOrthoSizeOverDistance;
    const change = Math.abs(lens.OrthographicSize / targetDistance) - last;
    return last !== 0 && Math.abs(change) <= ORTHO_TOLERANCE * last;
  }
}

/** Converts a fraction of the screen's width or height to a fraction of the field of view. */
function partOfAngle(part: number, slope: number, fov: number): number {
  return 0.5 + angleOf((2 * part - 1) * slope) / 2 / fov;
}
