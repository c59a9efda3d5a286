import type { StagePointerEvent } from '../../display';
import type { Xy } from '../../engine';
import { type UIComponent, UIImage, type UIObject } from '../../ui';
import { pixelAt } from './pixel-at';

type Told = ((index: number, image: UIObject) => void) | null;

/** Group of images of which the player selects one. Presses on transparent or black pixels of an image don't count. */
export class ImageGroup {
  readonly images: readonly UIObject[];
  /** The last image that was pressed. */
  selected: UIObject | null = null;
  index = -1;
  onImageDown: Told = null;
  onImageUp: Told = null;
  onImageOver: Told = null;

  /** `list` defaults to the children of `obj`, or with `reg`, to those whose name matches. */
  constructor(
    readonly obj: UIComponent,
    { list, reg }: { list?: UIObject[]; reg?: RegExp } = {},
  ) {
    this.images = list ?? obj.children.filter(({ name }) => !reg || reg.test(name));
    obj.node.on('down', this, this.press);
    obj.on('up', this, () => this.tell(this.onImageUp));
    for (const type of ['over', 'move']) obj.on(type, this, () => this.tell(this.onImageOver));
  }

  private press({ stageX, stageY }: StagePointerEvent): void {
    const place = this.obj.fromStage(stageX, stageY, { x: 0, y: 0 });
    const index = this.images.findIndex(
      (image) => holds(image, place) && isPainted(image, image.fromStage(stageX, stageY, { x: 0, y: 0 })),
    );
    if (index < 0) return;
    this.onImageDown?.(index, this.images[index]);
    this.selected = this.images[index];
    this.index = index;
  }

  private tell(told: Told): void {
    if (this.selected) told?.(this.index, this.selected);
  }
}

function holds({ x, y, width, height, pivotX, pivotY, pivotIsAnchor }: UIObject, place: Xy): boolean {
  const across = place.x - x + (pivotIsAnchor ? width * pivotX : 0);
  const down = place.y - y + (pivotIsAnchor ? height * pivotY : 0);
  return across >= 0 && across <= width && down >= 0 && down <= height;
}

function isPainted(image: UIObject, point: Xy): boolean {
  const picture = image instanceof UIImage ? image.node.picture : null;
  const color = picture && pixelAt(picture, point, picture.frame.width / image.width);
  return color?.slice(0, 3).some((part) => part > 0) ?? false;
}
