import { type DisplayNode, ImageNode } from '../../display';
import { clock, loader } from '../../engine';
import { StageMetrics } from '../frame/stage-metrics';

/** Screens with a smaller ratio of width to height are taken to have a notch at the top. */
const LONG_SCREEN = 0.5;

type Callback = (() => void) | undefined;

/** Moves a node down on phones with a notch. */
export function notchOffset(node: DisplayNode, offset = 100): void {
  if (StageMetrics.rate < LONG_SCREEN) node.y += offset;
}

/** Ignores touches on a node for some milliseconds. */
export function clickCooldown(caller: object, node: DisplayNode, time = 1000): void {
  node.touchable = false;
  clock.once(time, caller, () => {
    node.touchable = true;
  });
}

/** Copies an image with its name, size, scale and anchor, but not its position. */
export function cloneImage(image: ImageNode, parent: DisplayNode | null = null): ImageNode {
  const copy = new ImageNode(image.skin);
  const { name, scaleX, scaleY, anchorX, anchorY } = image;
  Object.assign(copy, { name, scaleX, scaleY, anchorX, anchorY });
  copy.setSize(image.width, image.height);
  parent?.addChild(copy);
  return copy;
}

/** Loads an image and caches it under a name. Calls back even if the image can't be loaded. */
export function cacheImage(url: string, name: string, caller: object | null, callback?: Callback): void {
  const take = (picture: unknown) => {
    if (picture) loader.put(name, picture);
    callback?.call(caller);
  };
  loader.load(url, take, undefined, 'image');
}

/** Loads images one after another, and caches each under the name at the same position in `names`. */
export function cacheImages(
  urls: readonly string[],
  names: readonly string[],
  caller: object | null,
  callback?: Callback,
): void {
  if (urls.length === 0) callback?.call(caller);
  else
    cacheImage(urls[0], names[0], null, () => cacheImages(urls.slice(1), names.slice(1), caller, callback));
}
