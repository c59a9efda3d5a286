import { Component, type Node3D } from '../../../scene3d';

/** Behaviour that keeps its node at hand. */
export class BaseScript extends Component {
  sp3!: Node3D;

  override onAwake(): void {
    this.sp3 = this.owner;
  }
}
