import { eases, Tween, type Xy } from '../../engine';
import { root, type UIComponent, type UIObject } from '../../ui';
import { giveBack, type SetUp, take } from './effect-pool';

type Point = Readonly<Xy>;

// Times are in milliseconds, points in the parent's coordinates.

/** Random value between half of `most` and `most`. */
const about = (most: number) => most * (0.5 + Math.random() / 2);
const wholeAbout = (most: number) => Math.round(about(most));

/** Random point at a distance of half to one `radius` from the given point. */
function around({ x, y }: Point, radius: number): Xy {
  const angle = Math.random() * Math.PI * 2;
  const distance = about(radius);
  return { x: x - distance * Math.sin(angle), y: y + distance * Math.cos(angle) };
}

function centrePivot(object: UIObject): void {
  object.pivotX = object.pivotY = 0.5;
}

/** Scatters copies of a UI item, then flies them to a target. */
export function scatterFly(
  url: string,
  from: Point,
  to: Point,
  setup: SetUp = null,
  count = 10,
  radius = 80,
  scatterTime = 800,
  flyTime = 800,
  parent: UIComponent = root,
): void {
  for (let i = 0; i < count; i++) {
    const object = take(url, parent, from, setup);
    if (!object) return;
    const { x, y } = to;
    Tween.to(object, { ...around(from, radius) }, wholeAbout(scatterTime), eases.linear, () =>
      Tween.to(object, { x, y }, wholeAbout(flyTime), eases.linear, () => giveBack(url, object)),
    );
  }
}

/** Shows a copy of a UI item that rises and fades. */
export function riseFade(
  url: string,
  at: Point,
  setup: SetUp = null,
  time = 1000,
  rise = 200,
  endAlpha = 0,
  parent: UIComponent = root,
): void {
  const object = take(url, parent, at, setup);
  if (!object) return;
  Tween.to(object, { y: object.y - rise, alpha: endAlpha }, time, eases.linear, () => giveBack(url, object));
}

/** Shows copies of a UI item around a point: they spin while they grow, fall and shrink. */
export function burstSpin(
  url: string,
  at: Point,
  setup: SetUp = null,
  count = 8,
  radius = 20,
  fall = 60,
  turn = 360,
  growTime = 800,
  shrinkTime = 800,
  parent: UIComponent = root,
): void {
  for (let i = 0; i < count; i++) {
    const object = take(url, parent, around(at, radius), setup);
    if (!object) return;
    centrePivot(object);
    object.scaleX = object.scaleY = 0;
    const [grow, shrink] = [about(growTime), about(shrinkTime)];
    Tween.to(object, { rotation: turn }, grow + shrink, eases.linear);
    Tween.to(object, { scaleX: 1, scaleY: 1 }, grow, eases.backOut, () =>
      Tween.to(object, { y: object.y + fall, scaleX: 0, scaleY: 0 }, shrink, eases.backIn, () =>
        giveBack(url, object),
      ),
    );
  }
}

/** Shows a copy of a UI item that grows at a point, stays for a while and shrinks. */
export function pop(
  url: string,
  at: Point,
  setup: SetUp = null,
  growTime = 300,
  stay = 2000,
  shrinkTime = 300,
  parent: UIComponent = root,
): void {
  const object = take(url, parent, at);
  if (!object) return;
  object.setXY(at.x - object.width / 2, at.y - object.height / 2);
  setup?.(object);
  appear(url, object, { scaleX: 1, scaleY: 1 }, growTime, stay, shrinkTime);
}

/** Returns a function that shows a copy of a UI item for a moment, at a random point between two corners. */
export function randomPop(
  url: string,
  corner1: Point,
  corner2: Point,
  setup: SetUp = null,
  growTime = 200,
  stay = 200,
  shrinkTime = 200,
  parent: UIComponent = root,
): () => void {
  const between = (a: number, b: number) => a + (b - a) * Math.random();
  return () => {
    const at = { x: between(corner1.x, corner2.x), y: between(corner1.y, corner2.y) };
    const object = take(url, parent, at, setup);
    if (object) appear(url, object, { scaleX: 1, scaleY: 1, alpha: 1 }, growTime, stay, shrinkTime);
  };
}

/** Tweens the properties in `full` from 0 to these values, and after `stay` ms back to 0. */
function appear(
  url: string,
  object: UIObject,
  full: Record<string, number>,
  growTime: number,
  stay: number,
  shrinkTime: number,
): void {
  const none = Object.fromEntries(Object.keys(full).map((key) => [key, 0]));
  centrePivot(object);
  Object.assign(object, none);
  const leave = () => Tween.to(object, none, shrinkTime, eases.backIn, () => giveBack(url, object), stay);
  Tween.to(object, full, growTime, eases.backOut, leave);
}
