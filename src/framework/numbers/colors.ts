import { ColorFilter, type DisplayNode } from '../../display';
import { Vec3, Vec4 } from '../../engine';

/** Colour whose constructor takes channels from 0 to 255; stored as 0 to 1. */
export class ColorVec3 extends Vec3 {
  constructor(r?: number, g?: number, b?: number) {
    super(r, g, b);
    Vec3.scale(this, 1 / 255, this);
  }
}
/** Colour with alpha, whose constructor takes channels from 0 to 255; opaque if alpha is missing. */
export class ColorVec4 extends Vec4 {
  constructor(r = 0, g = 0, b = 0, a = 255) {
    super(r / 255, g / 255, b / 255, a / 255);
  }
}

export class Colors {
  /** Parses "rrggbb" or "rrggbbaa", with or without "#"; null for any other length. */
  static hex(text: string, asV4 = false): Vec3 | Vec4 | null {
    const digits = text.replace(/^#/, '');
    if (digits.length !== 6 && digits.length !== 8) return null;
    const channel = (at: number) => Number.parseInt(digits.slice(at, at + 2), 16) / 255;
    if (digits.length === 6 && !asV4) return new Vec3(channel(0), channel(2), channel(4));
    return new Vec4(channel(0), channel(2), channel(4), digits.length === 8 ? channel(6) : 1);
  }
  /** Turns a 2D node grey: completely if `amount` is 0, not at all if it is 1. */
  static graying(node: DisplayNode, amount = 0): void {
    const [r, g, b] = [0.3086, 0.6094, 0.082].map((part) => part * (1 - amount));
    const e = amount;
    node.filters = [
      new ColorFilter([r + e, g, b, 0, 0, r, g + e, b, 0, 0, r, g, b + e, 0, 0, 0, 0, 0, 1, 0]),
    ];
  }
  /** Changes the brightness of a 2D node: -1 makes it black, 1 white. */
  static lighting(node: DisplayNode, amount = -0.5): void {
    const e = amount * 255;
    node.filters = [new ColorFilter([1, 0, 0, 0, e, 0, 1, 0, 0, e, 0, 0, 1, 0, e, 0, 0, 0, 1, 0])];
  }
}
