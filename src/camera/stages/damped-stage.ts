import type { Component } from '../../scene3d';
import { StageComponent } from '../virtual-camera/stage-component';

/** A stage that takes over one thing of its follow target, with one damping time. */
export abstract class DampedStage extends StageComponent {
  /** Seconds. */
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
