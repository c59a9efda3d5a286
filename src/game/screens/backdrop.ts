import { stage } from '../../display';
import type { UIObject } from '../../ui';

/** Enlarges the picture behind a screen about its middle, on phones that are longer than it. */
export function fillStage(picture: UIObject): void {
  picture.pivotX = picture.pivotY = 0.5;
  picture.scaleX = picture.scaleY = Math.max(1, stage.height / picture.height);
}
