import { type DisplayNode, ImageNode } from '../../display';
import { StageMetrics } from '../frame/stage-metrics';

/** Address of a picture, or a node that shows the picture. The node is destroyed once its picture is copied. */
type Skin = string | ImageNode;

export interface RingOptions {
  bg_skin?: Skin;
  dot_skin?: Skin;
  /** Radius of the ring if it has no picture. Until the pictures are loaded, it is also how far the dot can move. */
  radius?: number;
  /** Position of ring and dot while no finger is down, in design units. */
  x?: number | null;
  y?: number | null;
  /** Hides ring and dot while no finger is down (default true). */
  up_hide?: boolean;
  /** Scale of the ring's and the dot's picture. */
  sc?: number;
}

/**
 * Values that a stick reports: offset of the dot from the centre (x and y from -1 to 1), angle of this offset in
 * radians, and its length as the strength, 0 to 1.
 */
export type StickValues = [x: number, y: number, angle: number, strength: number];

const RADIUS = 150;
const DOT = 2 / 3;

const place = { x: 0, y: 0 };

/**
 * Pictures of a touch joystick: a ring, and a dot that follows the finger. Both are children of the touch panel, but
 * all positions passed to this class are on the stage.
 */
export class StickRing {
  readonly bg: ImageNode;
  readonly dot: ImageNode;
  /** Largest distance of the dot from the ring's centre. */
  radius = 100;
  private readonly restX: number;
  private readonly restY: number;
  private readonly hides: boolean;

  constructor(
    private readonly panel: DisplayNode,
    private readonly options: RingOptions,
  ) {
    const { bg_skin, dot_skin, radius = RADIUS, x, y, up_hide = true, sc = 1 } = options;
    this.restX = (x ?? StageMetrics.width * 0.5) / StageMetrics.scale;
    this.restY = (y ?? StageMetrics.height * 0.75) / StageMetrics.scale;
    this.hides = up_hide;
    this.bg = this.makeImage(bg_skin, 2 * radius, sc);
    this.dot = this.makeImage(dot_skin, DOT * radius, sc);
    this.hide();
  }

  /** Shows ring and dot, and moves both to a position on the stage, or only the ring if `withDot` is false. */
  show(x: number, y: number, withDot = true): void {
    if (this.hides) this.bg.visible = this.dot.visible = true;
    this.put(this.bg, x, y);
    if (withDot) this.put(this.dot, x, y);
  }

  hide(withDot = true): void {
    if (this.hides) this.bg.visible = this.dot.visible = false;
    this.put(this.bg, this.restX, this.restY);
    if (withDot) this.put(this.dot, this.restX, this.restY);
  }

  /** Computes how far the dot can move inside the ring: `RingOptions.radius` until both pictures are loaded. */
  measure(scale = 1): void {
    const room = 0.5 * (this.bg.width - this.dot.width) * scale;
    const isKnown = this.dot.width > 0 && room > 0;
    this.radius = isKnown ? room : (this.options.radius ?? RADIUS);
  }

  /**
   * Moves the dot to an offset (`x`, `y`) from the centre (`cx`, `cy`), but no further than the rim; with `rim`, always
   * to the rim. Returns the values that the stick reports.
   */
  moveDot(cx: number, cy: number, x: number, y: number, rim = false): StickValues {
    const length = Math.hypot(x, y);
    const angle = Math.atan2(y, x);
    const strength = rim ? 1 : Math.min(length / this.radius, 1);
    const [shareX, shareY] = [Math.cos(angle) * strength, Math.sin(angle) * strength];
    this.put(this.dot, cx + shareX * this.radius, cy + shareY * this.radius);
    return [shareX, shareY, angle, strength];
  }

  destroy(): void {
    this.bg.destroy();
    this.dot.destroy();
  }

  private put(node: DisplayNode, x: number, y: number): void {
    this.panel.fromStage(x, y, place);
    node.x = place.x;
    node.y = place.y;
  }

  private makeImage(skin: Skin | undefined, size: number, scale: number): ImageNode {
    const image = new ImageNode();
    if (typeof skin === 'string') image.skin = skin;
    else if (skin) {
      image.picture = skin.picture;
      image.setSize(skin.width, skin.height);
      skin.destroy();
    } else image.setSize(size, size);
    image.anchorX = image.anchorY = 0.5;
    image.scaleX = image.scaleY = scale;
    return this.panel.addChild(image);
  }
}
