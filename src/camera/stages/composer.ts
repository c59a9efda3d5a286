import { Stage } from '../virtual-camera/stage-component';
import { guideSettings, ScreenGuideStage } from './screen-guide-stage';

/**
 * The place of the aim that turns a camera towards its look-at target. No camera of the game has such a target:
 * every shot keeps the turn of its node.
 */
export class Composer extends ScreenGuideStage {
  readonly Stage = Stage.Aim;
  /** Seconds. */
  m_HorizontalDamping = 0.5;
  m_VerticalDamping = 0.5;
  protected readonly settings = ['m_HorizontalDamping', 'm_VerticalDamping', ...guideSettings];

  get IsValid(): boolean {
    return this.enabled && this.LookAtTarget !== null;
  }

  MutateCameraState(): void {}

  override GetMaxDampTime(): number {
    return Math.max(this.m_HorizontalDamping, this.m_VerticalDamping);
  }
}
