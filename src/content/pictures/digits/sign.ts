import { glyphOf } from '../../kit/letters';
import { seeThroughPicture } from '../painting/encode';

const SIZE = 128;
const UNITS = 1000;

export interface SignStyle {
  fill: string;
  /** Colour at the bottom of the glyph. Slightly darker than `fill`, so that it looks three-dimensional. */
  foot: string;
  edge: string;
  /** Width of the edge, in pixels. */
  edgeWidth: number;
  /** Maximum width of the glyph as a fraction of the picture: below 1, because adjacent pictures overlap. */
  width: number;
}

/** Signs made of rounded bars, in a square from -1 to 1: [half length, half width, rotation in degrees]. */
const BARS: Record<string, [number, number, number][]> = {
  '+': [
    [0.94, 0.31, 0],
    [0.94, 0.31, 90],
  ],
  '-': [[0.9, 0.32, 0]],
  x: [
    [0.98, 0.31, 45],
    [0.98, 0.31, -45],
  ],
  '/': [[1.14, 0.29, -62]],
};

/** Draws one digit, letter or sign as a PNG with transparent background. */
export const drawSign = (sign: string, style: SignStyle): Promise<Uint8Array> =>
  seeThroughPicture(signDrawing(sign, style));

function signDrawing(sign: string, { fill, foot, edge, edgeWidth, width }: SignStyle): string {
  const room = { width: SIZE * width - 2 * edgeWidth, height: SIZE * 0.97 - 2 * edgeWidth };
  const outlines = BARS[sign] ? barsOf(BARS[sign], room) : glyphIn(sign, room);
  const shape = outlines.join('');
  // The edge colour also fills the holes of digits. Transparent holes would look ragged at small sizes.
  const rims = outlines.map((outline) => `<path d="${outline}"/>`).join('');
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}">
<defs><linearGradient id="f" x2="0" y2="1"><stop offset="0.5" stop-color="${fill}"/><stop offset="0.92" stop-color="${foot}"/></linearGradient></defs>
<g transform="translate(${SIZE / 2} ${SIZE / 2})">
<g fill="${edge}" stroke="${edge}" stroke-width="${2 * edgeWidth}" stroke-linejoin="round">${rims}</g>
<path d="${shape}" fill="url(#f)"/></g></svg>`;
}

type Room = { width: number; height: number };

function barsOf(bars: [number, number, number][], room: Room): string[] {
  const scale = Math.min(room.width, room.height) / 2;
  return bars.map(([length, width, turn]) => {
    const angle = (turn * Math.PI) / 180;
    const at = (x: number, y: number) =>
      `${((x * Math.cos(angle) - y * Math.sin(angle)) * scale).toFixed(2)} ${((x * Math.sin(angle) + y * Math.cos(angle)) * scale).toFixed(2)}`;
    const [end, corner, r] = [length, width, width * 0.55];
    return `M${at(-end + r, -corner)}L${at(end - r, -corner)}Q${at(end, -corner)} ${at(end, -corner + r)}L${at(end, corner - r)}Q${at(end, corner)} ${at(end - r, corner)}L${at(-end + r, corner)}Q${at(-end, corner)} ${at(-end, corner - r)}L${at(-end, -corner + r)}Q${at(-end, -corner)} ${at(-end + r, -corner)}Z`;
  });
}

/** Scales a glyph to the full height of `room` and squeezes it if it is too wide. Returns each outline separately. */
function glyphIn(char: string, room: Room): string[] {
  const path = glyphOf(char).glyph.getPath(0, 0, UNITS);
  const { x1, y1, x2, y2 } = path.getBoundingBox();
  const tall = room.height / (y2 - y1);
  const wide = Math.min(tall, room.width / (x2 - x1));
  for (const command of path.commands) {
    const points = command as unknown as Record<string, number>;
    for (const key of ['x', 'x1', 'x2'])
      if (key in points) points[key] = (points[key] - (x1 + x2) / 2) * wide;
    for (const key of ['y', 'y1', 'y2'])
      if (key in points) points[key] = (points[key] - (y1 + y2) / 2) * tall;
  }
  return path
    .toPathData(2)
    .split(/(?=M)/)
    .map((outline) => `${outline}Z`);
}
