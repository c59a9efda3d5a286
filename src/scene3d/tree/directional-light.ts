import { Vec3 } from '../../engine';
import type { FileContext } from '../files/build-hierarchy';
import type { LightProps, NodeProps } from '../files/hierarchy-file';
import { Node3D } from './node';

/** Light that shines along its -z axis. */
export class DirectionalLight extends Node3D {
  color = new Vec3(1, 1, 1);
  intensity = 1;
  /** Shadow settings without effect: the only shadows are round spots below the figures, which need no light. */
  shadow = false;
  shadowDistance = 30;
  shadowResolution = 2048;

  override readProps(props: NodeProps & Partial<LightProps>, file: FileContext): void {
    super.readProps(props, file);
    if (props.color) this.color.fromArray(props.color);
    this.intensity = props.intensity ?? this.intensity;
  }

  override copyTo(clone: DirectionalLight): void {
    super.copyTo(clone);
    this.color.cloneTo(clone.color);
    clone.intensity = this.intensity;
  }
}
