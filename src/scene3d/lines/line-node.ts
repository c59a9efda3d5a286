import { Vec3, Vec4 } from '../../engine';
import type { FileContext } from '../files/build-hierarchy';
import type { LineProps, NodeProps } from '../files/hierarchy-file';
import { Node3D } from '../tree/node';
import { LineRenderer } from './line-renderer';

/** Node that shows a line through points. */
export class LineNode extends Node3D {
  /** Component that draws the line, created on first use. Clones of the node already have a copy of it. */
  get line(): LineRenderer {
    return this.getComponent(LineRenderer) ?? this.addComponent(LineRenderer);
  }

  override readProps(props: NodeProps & Partial<LineProps>, file: FileContext): void {
    super.readProps(props, file);
    const color = new Vec4(1, 1, 1, 1);
    if (props.color) color.fromArray(props.color);
    color.w = 1;
    this.line.inWorld = props.inWorld ?? false;
    this.line.set(
      (props.points ?? []).map((point) => Vec3.from(point)),
      color,
    );
  }
}
