/** Flags of a `CameraState`: how it blends with others, and which parts are ignored (`Skip…`). */
export const BlendHint = {
  SkipPosition: 1,
  SkipOrientation: 2,
  /** In a blend, the camera moves on a sphere round the look-at points. */
  SphericalPosition: 4,
  /** In a blend, the camera moves on an upright cylinder round the look-at points. */
  CylindricalPosition: 8,
  /** In a blend, the look-at point moves on an arc round the camera. */
  PivotAim: 16,
  /** In a blend, the rotation is interpolated directly, without keeping the look-at points in view. */
  AimIgnoresTarget: 32,
  SkipLens: 64,
} as const;
