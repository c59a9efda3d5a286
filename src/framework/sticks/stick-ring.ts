import { type DisplayNode, ImageNode } from '../../display';
import { StageMetrics } from '../frame/stage-metrics';

/** Path of a picture, or a node that has it: its picture is taken, the node ends. */
type Skin = string | ImageNode;

export interface RingOptions {
  bg_skin?: Skin;
  dot_skin?: Skin;
  /** Of the ring without a picture, and the reach while the pictures load. */
  radius?: number;
  /** Where both rest, in design units. */
  x?: number | null;
  y?: number | null;
  /** Hide both while no finger is down; on when left out. */
  up_hide?: boolean;
  /** Size of both pictures, 1 as they are. */
  sc?: number;
}

/** What a stick tells of a finger: the way as shares of the reach, its angle (radians) and its length, 0 to 1. */
export type StickValues = [x: number, y: number, angle: number, strength: number];

const RADIUS = 150;
const DOT = 2 / 3;

const place = { x: 0, y: 0 };

/** The ring and the dot that show where the finger is. Places are stage units; both lie in the panel. */
export class StickRing {
  readonly bg: ImageNode;
  readonly dot: ImageNode;
  /** How far the dot goes from the middle. */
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

  /** Brings the ring to the finger. */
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

  /** Pictures come late: until both have a size the reach is the given one. */
  measure(scale = 1): void {
    const room = 0.5 * (this.bg.width - this.dot.width) * scale;
    const isKnown = this.dot.width > 0 && room > 0;
    this.radius = isKnown ? room : (this.options.radius ?? RADIUS);
  }

  /** Puts the dot so far from a centre, no further than it reaches; with `rim` just so far. */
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
