/** Settings for the moment when a virtual camera goes live. */
export class TransitionSettings {
  /**
   * Camera path in a blend: 0 straight, 1 on a sphere round the look-at points, 2 on an upright cylinder round them, 3
   * straight while the look-at point moves on an arc.
   */
  m_BlendHint = 0;
  /** True to start at the position of the previously live camera. */
  m_InheritPosition = false;

  cloneTo(target: TransitionSettings): void {
    target.m_BlendHint = this.m_BlendHint;
    target.m_InheritPosition = this.m_InheritPosition;
  }
}
