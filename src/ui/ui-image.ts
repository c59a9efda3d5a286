import { ImageNode } from '../display';
import type { ImagePart } from './package-file';
import type { PackageItem } from './package-item';
import { showPicture } from './show-picture';
import { UIObject } from './ui-object';

/** Shows a picture from a package. */
export class UIImage extends UIObject {
  declare readonly node: ImageNode;

  constructor(item: PackageItem, { color, fill }: Pick<ImagePart, 'color' | 'fill'> = {}) {
    super(new ImageNode());
    this.madeFrom = item;
    showPicture(this.node, item);
    if (color) this.node.color = color;
    if (fill) this.node.fill = fill;
  }

  /** Visible fraction of the picture, 0 to 1. Can only be changed if the layout gives the picture a `fill`. */
  get fillAmount(): number {
    return this.node.fill?.amount ?? 1;
  }
  set fillAmount(amount: number) {
    if (this.node.fill) this.node.fill = { ...this.node.fill, amount };
  }

  override get color(): string {
    return this.node.color;
  }
  override set color(value: string) {
    this.node.color = value;
  }
}
