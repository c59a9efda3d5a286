import { stage } from '../../display';
import type { Xy } from '../../engine';
import type { UIObject } from '../../ui';

/** True if a point of the stage lies in the object's box or on its edge. The object's scale is ignored. */
export function hitTest({ x, y }: Readonly<Xy>, object: UIObject): boolean {
  const { width, height, pivotIsAnchor } = object;
  const left = pivotIsAnchor ? width * object.pivotX : 0;
  const top = pivotIsAnchor ? height * object.pivotY : 0;
  const origin = object.toStage(left, top, { x: 0, y: 0 });
  const [across, down] = [x - origin.x + left, y - origin.y + top];
  return across >= 0 && across <= width && down >= 0 && down <= height;
}

export const mouseIn = (object: UIObject): boolean => hitTest({ x: stage.mouseX, y: stage.mouseY }, object);
