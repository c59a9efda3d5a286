import { DisplayNode, ImageNode, type Prefab2D, TextNode } from '../../display';
import { clock, type Ease, eases, loader, Tween, type Xy } from '../../engine';
import { find } from '../nodes/node-search';
import { NumberBox } from '../numbers/number-box';
import { Random } from '../numbers/random';
import { PlayerValues } from '../save/player-values';
import { Texts } from '../text/texts';
import { type CoinFlight, FlyingCoin } from './flying-coin';

export interface BannerOptions {
  /** Path of the banner's prefab; the gold banner if missing. */
  prefab?: string;
  pos?: Readonly<Xy>;
  /** Source of the amount shown; the player's gold if missing. */
  _C?: { getGold(): number };
  /** Path of an image that replaces the icon. */
  isk?: string;
  /** Duration in ms of counting up to a new amount; 0 shows it at once. */
  ncd?: number;
  /** Time in ms in which the icon shrinks back after an arriving coin has enlarged it. 0: it isn't enlarged. */
  iscd?: number;
  /** Scale of the flying coins, and of the icon when a coin arrives. */
  popScale?: number;
  /** Default flight of the coins. */
  ifp?: CoinFlight;
}

/** How a group of coins bursts apart before flying to the banner: in random directions or into an even ring. */
export enum BannerMBomb {
  Fireworks = 0,
  Eliminate = 1,
}

const PREFAB = 'res/atlas/prefabs/banner_gold.prefab';
const ORDER = 99;
const COUNT_TIME = 1000;
const POP_TIME = 70;
const POP_SCALE = 1.4;
const FIRST_SIZE = 0.01;

/** Banner with an amount of currency and its icon, which react to arriving coins. Hidden until `show` is called. */
export class CurrencyBanner {
  private readonly node = new DisplayNode();
  /** Text of the amount. */
  private lb_num: TextNode | null = null;
  private icon: ImageNode | null = null;
  /** Parent node of the flying coins; its origin is their target. */
  private zone: DisplayNode | null = null;
  private readonly shown = new NumberBox(0);
  // Frames in which the last count and the last icon animation began; each begins at most once per frame.
  private countFrame = 0;
  private popFrame = 0;

  constructor(private readonly options: BannerOptions = {}) {
    const { prefab = PREFAB, pos } = options;
    this.node.order = ORDER;
    this.node.visible = false;
    if (pos) this.setPos(pos.x, pos.y);
    loader.load(prefab, (made) => {
      if (made) this.take((made as Prefab2D).create());
    });
  }

  show(parent?: DisplayNode | null): void {
    parent?.addChild(this.node);
    this.node.visible = true;
  }
  hide(): void {
    this.node.visible = false;
  }
  setPos(x: number, y: number): void {
    this.node.x = x;
    this.node.y = y;
  }

  setNum(amount = this.amount): void {
    this.shown.value = amount;
    this.write();
  }

  /** Animates the shown number to `amount`. */
  setNumAnim(amount = this.amount): void {
    if (!this.lb_num || this.countFrame === clock.frame) return;
    this.countFrame = clock.frame;
    const { ncd = COUNT_TIME } = this.options;
    clock.clearAll(this);
    Tween.clearAll(this.shown);
    if (ncd === 0) {
      this.setNum(amount);
      return;
    }
    clock.everyFrame(this, this.write);
    Tween.to(this.shown, { value: amount }, ncd, null, () => {
      clock.clear(this, this.write);
      this.setNum(amount);
    });
  }

  iconAnim(): void {
    const { icon } = this;
    if (!icon || this.popFrame === clock.frame) return;
    this.popFrame = clock.frame;
    Tween.clearAll(icon);
    const { iscd = POP_TIME, popScale = POP_SCALE } = this.options;
    if (iscd === 0) return;
    icon.scaleX = icon.scaleY = popScale;
    Tween.to(icon, { scaleX: 1, scaleY: 1 }, iscd, eases.quadOut);
  }

  /** Flies a coin from a stage position to the banner; creates the coin if none is passed. */
  flyOne(from?: Readonly<Xy> | null, flight?: CoinFlight | null, coin?: DisplayNode | null): void {
    const { icon, zone } = this;
    if (!icon || !zone) return;
    const options = { bd: 0, ...this.options.ifp, ...flight };
    const flying = coin ?? this.makeCoin(icon, options);
    if (flying.parent !== zone) zone.addChild(flying);
    if (from) {
      const place = zone.fromStage(from.x, from.y, { x: 0, y: 0 });
      flying.x = place.x;
      flying.y = place.y;
    }
    const arrived = () => {
      this.iconAnim();
      this.setNumAnim();
    };
    flying.addScript(FlyingCoin).begin(arrived, flying, options);
  }

  flyMul(from: Readonly<Xy>, mode = BannerMBomb.Fireworks, count = 32): void {
    if (mode === BannerMBomb.Fireworks) this.flyMulT0(from, count);
    else if (mode === BannerMBomb.Eliminate) this.flyRing(from, count);
  }

  /** Lets coins burst apart from a point in random directions and over random distances, then fly to the banner. */
  flyMulT0(from: Readonly<Xy>, count: number): void {
    for (let at = 0; at < count; at++) {
      const burst = { bd: 400, bdeg: Random.real(360, 0), bs: Random.real(200, 50), bse: eases.elasticOut };
      this.flyOne(from, { ...burst, fe: gathering });
    }
  }

  /** Lets coins burst apart from a point into an even ring, then fly to the banner. */
  flyRing(from: Readonly<Xy>, count: number): void {
    const first = Random.real(360, 0);
    for (let at = 0; at < count; at++)
      this.flyOne(from, { bd: 200, bdeg: first + (at * 360) / count, fe: gathering });
  }

  private get amount(): number {
    return (this.options._C ?? PlayerValues).getGold();
  }

  private take(made: DisplayNode): void {
    this.node.addChild(made);
    const [label, icon] = [find(made, 'num'), find(made, 'icon')];
    if (label instanceof TextNode) this.lb_num = label;
    if (icon instanceof ImageNode) this.icon = icon;
    this.zone = find(made, 'zone_fly');
    this.setNum();
    if (this.options.isk && this.icon) this.icon.skin = this.options.isk;
  }

  private write(): void {
    if (this.lb_num) this.lb_num.text = Texts.toGold(Math.round(this.shown.value));
  }

  private makeCoin(icon: ImageNode, { bd = 0, bse, bses = FIRST_SIZE }: CoinFlight): DisplayNode {
    const { popScale = POP_SCALE } = this.options;
    const coin = new ImageNode(icon.skin);
    coin.setSize(icon.width, icon.height);
    coin.anchorX = coin.anchorY = 0.5;
    const grows = bd > 0 && bse;
    coin.scaleX = coin.scaleY = grows ? bses : popScale;
    if (grows) Tween.to(coin, { scaleX: popScale, scaleY: popScale }, bd * 4, bse);
    return coin;
  }
}

/** Quadratic ease-in, as if the banner attracted the coins. */
const gathering: Ease = (t, b, c, d) => b + c * (t / d) ** 2;
