import { BlendHint } from '../state/blend-hint';
import type { CameraState } from '../state/camera-state';

/** The ways between two shots as scene files number them: straight, on a sphere, on a cylinder, turning on the spot. */
const ways = [0, BlendHint.SphericalPosition, BlendHint.CylindricalPosition, BlendHint.PivotAim];

/** What a virtual camera does when it goes live. */
export class TransitionSettings {
  /** An entry of the ways above, not a bit of a state's hints. */
  m_BlendHint = 0;
  /** It starts where the camera before it stood. */
  m_InheritPosition = false;

  cloneTo(target: TransitionSettings): void {
    target.m_BlendHint = this.m_BlendHint;
    target.m_InheritPosition = this.m_InheritPosition;
  }

  ApplyPositionBlendMethod(state: CameraState): void {
    state.BlendHint |= ways[this.m_BlendHint] ?? 0;
  }
}
