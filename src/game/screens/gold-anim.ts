import { ImageNode, stage } from '../../display';
import { clock, eases, Tween, Vec3, type Xy } from '../../engine';
import * as W from '../../framework';
import { root, type UIObject } from '../../ui';
import { MyS3D } from '../shared/my-s3d';

const COIN = 'loading/gold_1.png';
const DIAMOND = 'loading/diamond_1.png';

/** Drawing order of the flying pictures: above all screens. */
const ORDER = 99;
const FLYING = 'flying reward';
const MOST_PICTURES = 20;
const USUAL_PICTURES = 10;
const STRAIGHT_TIME = 200;
const SHRINK_TIME = 800;
const SHRINK_REST = 500;

type Place = Readonly<Xy>;
type Totals = 'refreshGold' | 'refreshDiamond';

const onStage = new Vec3();

/** Shows a reward: pictures of coins or diamonds burst out of its source and fly to the banner that counts them. */
export class GoldAnim {
  /**
   * Pictures first burst apart within `boom_time` ms: by `radius` stage units, plus a random offset between `left_move`
   * and `right_move` on each axis. Then each flies to the banner in at most `drop_time_move` steps of 80 ms.
   */
  static radius = 80;
  static right_move = 100;
  static left_move = -100;
  static boom_time = 350;
  static drop_time_move = 10;

  /** Updates the gold on all open screens and lets coins fly; none fly without `from` or `to`. */
  static showGold(from: UIObject | null, to: UIObject | null, count = MOST_PICTURES): void {
    refresh('refreshGold');
    if (from && to) GoldAnim.playAnim(COIN, Math.min(count, MOST_PICTURES), centre(from), centre(to));
  }

  static showDiamond(from: UIObject | null, to: UIObject | null, count = MOST_PICTURES): void {
    refresh('refreshDiamond');
    if (from && to) GoldAnim.playAnim(DIAMOND, Math.min(count, MOST_PICTURES), centre(from), centre(to));
  }

  /** Updates the gold on all open screens and lets coins fly to `to` from a position in the 3D scene. */
  static showGold3D(from: Vec3 | null, to: UIObject | null, count = MOST_PICTURES): void {
    refresh('refreshGold');
    if (from && to) GoldAnim.playAnim2(COIN, Math.min(count, MOST_PICTURES), seen(from), centre(to));
  }

  static showDiamond3D(from: Vec3 | null, to: UIObject | null, count = MOST_PICTURES): void {
    refresh('refreshDiamond');
    if (from && to) GoldAnim.playAnim2(DIAMOND, Math.min(count, MOST_PICTURES), seen(from), centre(to));
  }

  /** Lets coins fly to the framework's own banner, if there is one. */
  static showGold2(from: UIObject): void {
    W.BannerGold.flyMul(centre(from), W.BannerMBomb.Fireworks, 10);
  }

  /** Pictures burst apart, then fly to `to` one after the other. */
  static playAnim(picture: string, count = USUAL_PICTURES, from: Place, to: Place): void {
    const { radius, right_move, left_move, boom_time, drop_time_move } = GoldAnim;
    for (let at = 0; at < count; at++) {
      const flying = makePicture(picture, from);
      const angle = W.Ran.intR(180, 0);
      const x = from.x + radius * Math.cos(angle) + W.Ran.intR(right_move, left_move);
      const y = from.y + radius * Math.sin(angle) + W.Ran.intR(right_move, left_move);
      Tween.to(flying, { x, y }, boom_time, eases.circOut, () => {
        const time = 80 * W.Ran.intR(drop_time_move, 0);
        const end = { x: to.x, y: to.y, scaleX: 0.9, scaleY: 0.9 };
        Tween.to(flying, end, time, eases.linear, () => flying.destroy());
      });
    }
  }

  /** Pictures wait a moment, then fly straight to `to`. */
  static playAnim2(picture: string, count = USUAL_PICTURES, from: Place, to: Place): void {
    const end = { x: to.x, y: to.y };
    for (let at = 0; at < count; at++) {
      const flying = makePicture(picture, from);
      Tween.to(flying, end, STRAIGHT_TIME, eases.linear, () => flying.destroy(), GoldAnim.boom_time);
    }
  }

  /** Removes all flying pictures when the mode changes: they would fly on over the next screen. */
  static endAll(): void {
    for (const node of stage.children.filter(({ name }) => name === FLYING)) node.destroy();
  }

  /** Lets one picture fly and shrink; `done` is called half a second after it has arrived. */
  static playAnimDec(picture: string, from: Place, to: Place, done?: () => void): void {
    const flying = makePicture(picture, from);
    const end = { x: to.x, y: to.y, scaleX: 0.5, scaleY: 0.5 };
    Tween.to(flying, end, SHRINK_TIME, eases.linear, () => {
      flying.destroy();
      if (done) clock.once(SHRINK_REST, flying, done);
    });
  }
}

/** Updates the gold or the diamonds on every open screen that shows them. */
function refresh(totals: Totals): void {
  for (const screen of [...root.children]) (screen as Partial<Record<Totals, () => void>>)[totals]?.();
}

function makePicture(path: string, { x, y }: Place): ImageNode {
  const picture = new ImageNode(path);
  picture.name = FLYING;
  picture.anchorX = picture.anchorY = 0.5;
  picture.x = x;
  picture.y = y;
  picture.order = ORDER;
  picture.touchable = false;
  return stage.addChild(picture);
}

function centre(object: UIObject): Place {
  return object.toStage(object.width / 2, object.height / 2, { x: 0, y: 0 });
}

/** Stage position of a point in the 3D scene. Leaves the vector unchanged, as it may be a node's own position. */
function seen(place: Vec3): Place {
  if (MyS3D.main) W.TR3.WorldToScreen2(MyS3D.main.camera, place, onStage);
  return { x: onStage.x, y: onStage.y };
}
