/** What a virtual camera does when it goes live. */
export class TransitionSettings {
  /** The way between the two shots: 0 straight, 1 on a sphere, 2 on a cylinder, 3 turning on the spot. */
  m_BlendHint = 0;
  /** It starts where the camera before it stood. */
  m_InheritPosition = false;

  cloneTo(target: TransitionSettings): void {
    target.m_BlendHint = this.m_BlendHint;
    target.m_InheritPosition = this.m_InheritPosition;
  }
}
