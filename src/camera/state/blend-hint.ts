/** Bits of a state that say how it blends with others, and which parts it leaves out of the picture. */
export const BlendHint = {
  SkipPosition: 1,
  SkipOrientation: 2,
  /** The camera moves on a sphere round the look-at points. */
  SphericalPosition: 4,
  /** The same on a cylinder that stands upright. */
  CylindricalPosition: 8,
  /** The look-at point swings round the camera. */
  PivotAim: 16,
  /** The rotation is blended evenly, without keeping an eye on the look-at points. */
  AimIgnoresTarget: 32,
  SkipLens: 64,
} as const;
