import type { Component } from '../../scene3d';
import { StageComponent } from '../virtual-camera/stage-component';

/** Base class for stages that copy one property of their follow target, such as its position, with damping. */
export abstract class DampedStage extends StageComponent {
  /** Damping time in seconds. */
  m_Damping = 0;

  get IsValid(): boolean {
    return this.enabled && this.FollowTarget !== null;
  }

  override _parse(record: { m_Damping?: number }): void {
    this.m_Damping = record.m_Damping ?? this.m_Damping;
  }

  override _cloneTo(other: Component): void {
    (other as DampedStage).m_Damping = this.m_Damping;
  }

  override GetMaxDampTime(): number {
    return this.m_Damping;
  }
}
