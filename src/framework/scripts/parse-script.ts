import { Component, type Node3D } from '../../scene3d';

/** Behaviour that content files set up. */
export class ParseScript extends Component {
  sp3!: Node3D;

  override _parse(_record: object): void {}

  override onEnable(): void {
    this.sp3 = this.owner;
  }
}
