import { BoxNode, type DisplayNode, stage } from '../../display';
import { clock, elasticOut, Tween } from '../../engine';

const MASK_NAME = 'dialog_mask';
const MASK_SIZE = 5000;
const MASK_ORDER = -10;
const MASK_ALPHA = 0.75;

const GROWING = 300;
/** Swings past its size once and settles. */
const growth = elasticOut(1.3, 400 / GROWING);

/** Lets a 2D node grow in over a darkened background. */
export function popIn(node: DisplayNode): void {
  if (node.pivotX === 0 || node.pivotY === 0) {
    node.pivotX = node.x = stage.width / 2;
    node.pivotY = node.y = stage.height / 2;
  }
  const mask = node.getChildByName(MASK_NAME) ?? node.addChild(makeMask());
  Tween.clearAll(mask);
  Tween.clearAll(node);
  mask.alpha = 0;
  node.alpha = 0;
  clock.nextFrame(node, () => {
    if (node.destroyed) return;
    node.scaleX = 0.6;
    node.scaleY = 0.6;
    Tween.to(node, { scaleX: 1, scaleY: 1 }, GROWING, growth);
    Tween.to(node, { alpha: 1 }, 125);
    Tween.to(mask, { alpha: MASK_ALPHA }, 200);
  });
}

function makeMask(): BoxNode {
  const mask = new BoxNode({ fill: '#000000' });
  mask.name = MASK_NAME;
  mask.order = MASK_ORDER;
  mask.x = -MASK_SIZE / 2;
  mask.y = -MASK_SIZE / 2;
  mask.setSize(MASK_SIZE, MASK_SIZE);
  return mask;
}
