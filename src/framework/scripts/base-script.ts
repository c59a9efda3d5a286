import { CharacterController, type Collider, RigidBody, StaticCollider } from '../../collision';
import { Component, type Node3D } from '../../scene3d';

/** Base of scripts that need their node (`sp3`) and the node's collider (`phy0`). */
export class BaseScript extends Component {
  sp3!: Node3D;

  override onAwake(): void {
    this.sp3 = this.owner;
  }

  get phy0(): Collider | null {
    const { owner } = this;
    return (
      owner.getComponent(StaticCollider) ??
      owner.getComponent(RigidBody) ??
      owner.getComponent(CharacterController)
    );
  }
}
