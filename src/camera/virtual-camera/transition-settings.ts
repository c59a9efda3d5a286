/** What a virtual camera does when it goes live. */
export class TransitionSettings {
  /** It starts where the camera before it stood. */
  m_InheritPosition = false;

  cloneTo(target: TransitionSettings): void {
    target.m_InheritPosition = this.m_InheritPosition;
  }
}
