/** Bits of a state that leave a part of it out of blends, and out of what reaches the engine camera. */
export const BlendHint = {
  SkipPosition: 1,
  SkipOrientation: 2,
  /** The rotation is blended evenly, without keeping an eye on the look-at points. */
  AimIgnoresTarget: 32,
  SkipLens: 64,
} as const;
