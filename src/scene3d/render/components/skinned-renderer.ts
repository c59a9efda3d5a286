import type { Node3D } from '../../tree/node';
import type { Transform } from '../../tree/transform';
import type { Batch } from '../batches/batch';
import { POSE_AT } from '../batches/instance-layout';
import type { DrawList } from '../draw-list';
import type { Mesh } from '../mesh';
import type { PoseSet } from '../pose-set';
import { Animator } from './animator';
import { FootShadow } from './foot-shadow';
import { MeshRenderer } from './mesh-renderer';

/** Draws a mesh with bones, such as a soldier or his weapon, at the `Animator`'s node, not at the renderer's own. */
export class SkinnedRenderer extends MeshRenderer {
  private animator: Animator | null = null;
  private readonly shadow = new FootShadow();

  override onEnable(): void {
    this.animator = null;
    for (let node: Node3D | null = this.owner; node && !this.animator; node = node.parent) {
      this.animator = node.getComponent(Animator);
    }
    super.onEnable();
  }

  override place(batch: Batch, slot: number, distance: number): void {
    const at = batch.add(this.frame.worldMatrix.elements, distance);
    batch.addLook(this.slots.list[slot], at);
    if (batch.poses) this.animator?.writePose(batch.data, at + POSE_AT);
  }

  protected override collectSeen(list: DrawList, mesh: Mesh, distance: number): void {
    super.collectSeen(list, mesh, distance);
    const { animator } = this;
    const ground = this.runsIn?.ground ?? null;
    if (!animator || ground === null || mesh.footprint === 0) return;
    this.shadow.collect(list, animator, this.frame.worldMatrix.elements, mesh.footprint, ground);
  }

  protected override get frame(): Transform {
    return (this.animator ?? this).owner.transform;
  }
  protected override get poses(): PoseSet | null {
    return this.mesh?.isSkinned ? (this.animator?.poses ?? null) : null;
  }
  protected override get reach(): number {
    return 1.4;
  }
}
