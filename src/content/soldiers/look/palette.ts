import { css, type Rgb, rgb, shaded } from './colors';

/**
 * Width in pixels of a material's texture, and of the field for one colour in its upper half. The face is in the lower
 * left quarter.
 */
const SIZE = 256;
const FIELD = 32;
const COLUMNS = SIZE / FIELD;
const ROWS = 4;
/** Unused margin of a field, in pixels. Keeps neighbouring colours out when the texture is drawn small. */
const BORDER = 6;
/** Ribs of cloth and hair in the normal map: height in pixels, and tilt of their sides (at most 127). */
const RIB = 8;
const RIB_SLOPE = 50;

/** Region of the face in the texture, as fractions of the texture's size. */
export const FACE_FIELD = { left: 0, bottom: 0, size: 0.5 };

/** Colours of a material. Each has a field in the texture, with a gradient from shade to light. */
export class Palette {
  private readonly names: string[];

  constructor(private readonly colors: Record<string, string>) {
    this.names = Object.keys(colors);
    if (this.names.length > COLUMNS * ROWS) throw new Error('Too many colours for one picture');
  }

  has(name: string): boolean {
    return name in this.colors;
  }

  color(name: string): Rgb {
    return rgb(this.colors[name]);
  }

  /** Texture coordinates for a colour. `height` is 0 for the shaded bottom of a part, 1 for its lit top. */
  place(name: string, height: number): [u: number, v: number] {
    const number = this.names.indexOf(name);
    if (number < 0) throw new Error(`No colour is called "${name}"`);
    const x = ((number % COLUMNS) + 0.5) * FIELD;
    const top = Math.floor(number / COLUMNS) * FIELD;
    const y = top + BORDER + (1 - height) * (FIELD - 2 * BORDER);
    return [x / SIZE, 1 - y / SIZE];
  }

  /** The colour texture as SVG. `extra` is further SVG code, such as the face, that is drawn on top. */
  draw(extra = ''): string {
    const gradients = this.names.map((name, i) => {
      const stops = [1, 0.7, 0.45, 0.25, 0].map((height) => {
        const offset = (BORDER + (1 - height) * (FIELD - 2 * BORDER)) / FIELD;
        return `<stop offset="${offset}" stop-color="${css(shaded(this.color(name), height))}"/>`;
      });
      return `<linearGradient id="c${i}" x2="0" y2="1">${stops.join('')}</linearGradient>`;
    });
    return this.fields(
      css(this.color(this.names[0])),
      (_name, i) => `url(#c${i})`,
      gradients.join('') + extra,
    );
  }

  /** A mask as SVG, laid out like the colour texture: a grey value (0 to 1) per colour, and `ground` elsewhere. */
  drawMask(ground: number, grey: (name: string) => number): string {
    const shade = (value: number) => css([value * 255, value * 255, value * 255]);
    return this.fields(shade(ground), (name) => shade(grey(name)));
  }

  /** A normal map as SVG, laid out like the colour texture. Colours that `isRibbed` accepts get soft ribs. */
  drawRelief(isRibbed: (name: string) => boolean): string {
    const slope = (up: number) => css([128, 128 + up * RIB_SLOPE, 250]);
    const wave = `<linearGradient id="rib" gradientUnits="userSpaceOnUse" x2="0" y2="${RIB}" spreadMethod="repeat">
      <stop stop-color="${slope(1)}"/><stop offset="1" stop-color="${slope(-1)}"/></linearGradient>`;
    return this.fields(slope(0), (name) => (isRibbed(name) ? 'url(#rib)' : slope(0)), wave);
  }

  private fields(ground: string, fill: (name: string, number: number) => string, extra = ''): string {
    const fields = this.names.map((name, i) => {
      const [x, y] = [(i % COLUMNS) * FIELD, Math.floor(i / COLUMNS) * FIELD];
      return `<rect x="${x}" y="${y}" width="${FIELD}" height="${FIELD}" fill="${fill(name, i)}"/>`;
    });
    return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}">
      <rect width="${SIZE}" height="${SIZE}" fill="${ground}"/>${fields.join('')}${extra}</svg>`;
  }
}
