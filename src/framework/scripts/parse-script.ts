import { Component, type Node3D } from '../../scene3d';

/** Base of scripts whose settings are read from content files. */
export class ParseScript extends Component {
  sp3!: Node3D;

  override _parse(_record: object): void {}

  override onEnable(): void {
    this.sp3 = this.owner;
  }
}
