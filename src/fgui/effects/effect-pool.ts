import { Tween, type Xy } from '../../engine';
import { packages, type UIComponent, UIImage, type UIObject } from '../../ui';

/** Copies of UI items that are free for the next effects, by the item's address. */
const idle = new Map<string, UIObject[]>();

/** Called with each copy before it moves, to set its text or picture. */
export type SetUp = ((object: UIObject) => void) | null;

/** Adds a copy of a UI item to the parent, on top and without touch input. Null if no loaded package has the item. */
export function take(url: string, parent: UIComponent, at: Xy, setup: SetUp = null): UIObject | null {
  const object = idle.get(url)?.pop() ?? make(url);
  if (!object) return null;
  object.touchable = false;
  object.alpha = object.scaleX = object.scaleY = 1;
  object.rotation = 0;
  parent.add(object);
  object.setXY(at.x, at.y);
  setup?.(object);
  return object;
}

/** Returns a copy to the pool. Copies disposed with their parent never get here, as their tweens end early. */
export function giveBack(url: string, object: UIObject): void {
  Tween.clearAll(object);
  object.removeSelf();
  const waiting = idle.get(url);
  if (waiting) waiting.push(object);
  else idle.set(url, [object]);
}

function make(url: string): UIObject | null {
  const [packageName, name] = url.replace('ui://', '').split('/');
  const item = packages.find(packageName, name);
  return item?.file.kind === 'picture' ? new UIImage(item) : packages.create(packageName, name);
}
