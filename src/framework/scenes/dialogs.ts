import { BoxNode, type DisplayNode, type Scene2D, stage } from '../../display';
import { clock, type Ease, elasticOut, Tween } from '../../engine';

const MASK_NAME = 'dialog_mask';
const MASK_SIZE = 5000;
const MASK_ORDER = -10;
const MASK_ALPHA = 0.75;

const GROWING = 300;
const SMALL = 0.6;

/** Easing that overshoots once and settles. */
export const easePop = elasticOut(1.3, 400 / GROWING);
export const easePopReverse: Ease = (time, start, change, duration) =>
  easePop(duration - time, start, change, duration);

/** Shows a 2D node by growing it over a darkened background, or hides it by shrinking it (`showing` false). */
export function popDialog(
  node: DisplayNode,
  _flag?: unknown,
  showing = true,
  caller: object | null = null,
  callback?: () => void,
): void {
  if (node.pivotX === 0 || node.pivotY === 0) {
    node.pivotX = node.x = stage.width / 2;
    node.pivotY = node.y = stage.height / 2;
  }
  const mask = node.getChildByName(MASK_NAME) ?? node.addChild(makeMask());
  Tween.clearAll(mask);
  Tween.clearAll(node);
  mask.alpha = showing ? 0 : MASK_ALPHA;
  node.alpha = showing ? 0 : 1;
  clock.nextFrame(node, () => {
    if (node.destroyed) return;
    const done = () => callback?.call(caller);
    node.scaleX = node.scaleY = 1;
    const small = { scaleX: SMALL, scaleY: SMALL };
    Tween.from(node, small, GROWING, showing ? easePop : easePopReverse, done);
    // `Tween.from` has just set the small size. A closing dialog must still have its full size in this frame.
    if (!showing) node.scaleX = node.scaleY = 1;
    Tween.to(node, { alpha: showing ? 1 : 0 }, 125, null, null, showing ? 0 : 175);
    Tween.to(mask, { alpha: showing ? MASK_ALPHA : 0 }, 200, null, null, showing ? 0 : 200);
  });
}

/** Closes a scene. With `dtw` it first shrinks away like a dialog. */
export function closeDialog(scene: Scene2D, { dtw }: { dtw?: unknown } = {}): void {
  if (dtw) popDialog(scene, dtw, false, scene, scene.close);
  else scene.close();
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
