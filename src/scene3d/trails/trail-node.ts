import type { FileContext } from '../files/build-hierarchy';
import type { NodeProps, TrailProps } from '../files/hierarchy-file';
import type { Material } from '../render/materials/material';
import { Node3D } from '../tree/node';
import { TrailRenderer } from './trail-renderer';

/** Node that leaves a ribbon behind as it moves. */
export class TrailNode extends Node3D {
  protected readonly rendererClass: new () => TrailRenderer = TrailRenderer;

  /** Component that draws the trail, created on first use. Clones of the node already have a copy of it. */
  get trail(): TrailRenderer {
    return this.getComponent(TrailRenderer) ?? this.addComponent(this.rendererClass);
  }

  override readProps(props: NodeProps & Partial<TrailProps>, file: FileContext): void {
    super.readProps(props, file);
    const { trail } = this;
    Object.assign(trail, props.trail);
    const material = file.resource(props.material) as Material | null;
    if (material) trail.sharedMaterials = [material];
  }
}
