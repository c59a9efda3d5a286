import sharp from 'sharp';
import { glyphOf } from '../../kit/letters';

const SIZE = 128;
const UNITS = 1000;

export interface SignStyle {
  fill: string;
  /** Foot of the character: a little darker, so that it looks like a thick slab. */
  foot: string;
  edge: string;
  /** Width of the edge, in pixels. */
  edgeWidth: number;
  /** Share of the picture's width that may be filled: neighbours stand closer than their planes are wide. */
  width: number;
}

/** Bars of the signs, in a square from -1 to 1; thick ones read better than those of the font. */
const BARS: Record<string, string> = {
  '+': 'M-0.72 0H0.72M0 -0.72V0.72',
  '-': 'M-0.66 0H0.66',
  x: 'M-0.56 -0.56L0.56 0.56M-0.56 0.56L0.56 -0.56',
  '/': 'M-0.4 0.8L0.4 -0.8',
};
const BAR_WIDTH = 0.46;

/**
 * One character, cut out at half opacity. The edge's colour goes on under the transparent pixels: small copies of the
 * picture mix them in.
 */
export async function drawSign(sign: string, style: SignStyle): Promise<Uint8Array> {
  const { data, info } = await sharp(Buffer.from(signDrawing(sign, style)))
    .raw()
    .toBuffer({
      resolveWithObject: true,
    });
  const edge = [1, 3, 5].map((at) => Number.parseInt(style.edge.slice(at, at + 2), 16));
  for (let i = 0; i < data.length; i += 4) if (data[i + 3] === 0) data.set(edge, i);
  const { width, height } = info;
  return sharp(data, { raw: { width, height, channels: 4 } })
    .png({ compressionLevel: 9 })
    .toBuffer();
}

function signDrawing(sign: string, { fill, foot, edge, edgeWidth, width }: SignStyle): string {
  const room = { width: SIZE * width - 2 * edgeWidth, height: SIZE * 0.97 - 2 * edgeWidth };
  const bars = BARS[sign];
  const shape = bars ? barsOf(bars, room) : glyphIn(sign, room);
  const line = `stroke-linejoin="round" stroke-linecap="round"`;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}">
<defs><linearGradient id="f" gradientUnits="userSpaceOnUse" x1="0" y1="${SIZE * 0.5}" x2="0" y2="${SIZE * 0.85}">
<stop offset="0" stop-color="${fill}"/><stop offset="1" stop-color="${foot}"/></linearGradient></defs>
<g transform="translate(${SIZE / 2} ${SIZE / 2})" ${line}>${shape(edge, 2 * edgeWidth)}${shape('url(#f)', 0)}</g></svg>`;
}

/** Draws itself in a colour, grown by half the given width on all sides. */
type Drawn = (color: string, growth: number) => string;
type Room = { width: number; height: number };

function barsOf(path: string, room: Room): Drawn {
  const scale = Math.min(room.width, room.height) / 2 / (0.72 + BAR_WIDTH / 2);
  return (color, growth) =>
    `<path transform="scale(${scale})" d="${path}" fill="none" stroke="${color}" stroke-width="${BAR_WIDTH + growth / scale}"/>`;
}

function glyphIn(char: string, room: Room): Drawn {
  const path = glyphOf(char).glyph.getPath(0, 0, UNITS);
  const { x1, y1, x2, y2 } = path.getBoundingBox();
  const scale = Math.min(room.width / (x2 - x1), room.height / (y2 - y1));
  const at = `scale(${scale}) translate(${-(x1 + x2) / 2} ${-(y1 + y2) / 2})`;
  return (color, growth) =>
    `<path transform="${at}" d="${path.toPathData(1)}" fill="${color}" stroke="${color}" stroke-width="${growth / scale}"/>`;
}
