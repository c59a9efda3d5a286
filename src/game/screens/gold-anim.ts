import { ImageNode, stage } from '../../display';
import { clock, eases, Tween, Vec3, type Xy } from '../../engine';
import * as W from '../../framework';
import { root, type UIObject } from '../../ui';
import { MyS3D } from '../shared/my-s3d';

const COIN = 'loading/gold_1.png';
const DIAMOND = 'loading/diamond_1.png';

/** Above all screens. */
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

/** Shows a reward: pictures burst out of what pays it and fly to where it is counted. */
export class GoldAnim {
  /** Stage units and milliseconds. */
  static radius = 80;
  static right_move = 100;
  static left_move = -100;
  static boom_time = 350;
  static drop_time_move = 10;

  /** Without a start or a target only the totals are brought up to date. */
  static showGold(from: UIObject | null, to: UIObject | null, count = MOST_PICTURES): void {
    refresh('refreshGold');
    if (from && to) GoldAnim.playAnim(COIN, Math.min(count, MOST_PICTURES), centre(from), centre(to));
  }

  static showDiamond(from: UIObject | null, to: UIObject | null, count = MOST_PICTURES): void {
    refresh('refreshDiamond');
    if (from && to) GoldAnim.playAnim(DIAMOND, Math.min(count, MOST_PICTURES), centre(from), centre(to));
  }

  /** From a place in the 3D scene. */
  static showGold3D(from: Vec3 | null, to: UIObject | null, count = MOST_PICTURES): void {
    refresh('refreshGold');
    if (from && to) GoldAnim.playAnim2(COIN, Math.min(count, MOST_PICTURES), seen(from), centre(to));
  }

  static showDiamond3D(from: Vec3 | null, to: UIObject | null, count = MOST_PICTURES): void {
    refresh('refreshDiamond');
    if (from && to) GoldAnim.playAnim2(DIAMOND, Math.min(count, MOST_PICTURES), seen(from), centre(to));
  }

  /** To the framework's banner, where there is one. */
  static showGold2(from: UIObject): void {
    W.BannerGold.flyMul(centre(from), W.BannerMBomb.Fireworks, 10);
  }

  /** They burst apart, then fall into the target one after the other. */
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

  /** They wait a moment and fly straight to the target. */
  static playAnim2(picture: string, count = USUAL_PICTURES, from: Place, to: Place): void {
    const end = { x: to.x, y: to.y };
    for (let at = 0; at < count; at++) {
      const flying = makePicture(picture, from);
      Tween.to(flying, end, STRAIGHT_TIME, eases.linear, () => flying.destroy(), GoldAnim.boom_time);
    }
  }

  /** For when the target goes: they would fly on above whatever comes in its place. */
  static endAll(): void {
    for (const node of stage.children.filter(({ name }) => name === FLYING)) node.destroy();
  }

  /** One picture that shrinks on its way; `done` comes a while after its end. */
  static playAnimDec(picture: string, from: Place, to: Place, done?: () => void): void {
    const flying = makePicture(picture, from);
    const end = { x: to.x, y: to.y, scaleX: 0.5, scaleY: 0.5 };
    Tween.to(flying, end, SHRINK_TIME, eases.linear, () => {
      flying.destroy();
      if (done) clock.once(SHRINK_REST, flying, done);
    });
  }
}

/** On every open screen that shows them. */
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

/** The caller's vector may be a node's own place: it stays as it is. */
function seen(place: Vec3): Place {
  if (MyS3D.main) W.TR3.WorldToScreen2(MyS3D.main.camera, place, onStage);
  return { x: onStage.x, y: onStage.y };
}
