import { BoxNode } from '../display';
import type { BoxPart } from './package-file';
import { UIObject } from './ui-object';

/** A plain coloured box or ellipse. Without colours, it is an invisible area that can be pressed. */
export class UIBox extends UIObject {
  declare readonly node: BoxNode;

  constructor({ style }: Pick<BoxPart, 'style'>) {
    super(new BoxNode(style));
  }

  override get color(): string {
    return this.node.color;
  }
  override set color(value: string) {
    this.node.color = value;
  }
}
