import { textOutline } from '../../kit/letters';

/** A picture as SVG. Width and height are in stage units. */
export interface Drawing {
  width: number;
  height: number;
  body: string;
}

/** A picture that is calculated pixel by pixel, in any resolution. `paint` returns a PNG. */
export interface Painting {
  width: number;
  height: number;
  paint(width: number, height: number): Promise<Buffer>;
}

/** Colour of all outlines. Black would be too harsh for the toy-like style. */
export const INK = '#24324d';

/** All gradients that drawings use, by id. Every rendered SVG includes them. */
const gradients = new Map<string, string>();

export function gradientDefinitions(): string {
  return `<defs>${[...gradients.values()].join('')}</defs>`;
}

/** Vertical gradient from the top of a shape to its bottom, with evenly spaced colours. */
export function fade(...colors: string[]): string {
  return gradient('linearGradient', 'x1="0" y1="0" x2="0" y2="1"', colors);
}

/** Radial gradient that makes a disc look like a ball lit from the upper left. */
export function ball(...colors: string[]): string {
  return gradient('radialGradient', 'cx="0.38" cy="0.3" r="0.75"', colors);
}

/** Radial gradient from the centre of a shape outwards. */
export function glow(...colors: string[]): string {
  return gradient('radialGradient', 'cx="0.5" cy="0.5" r="0.5"', colors);
}

/** Radial gradient around a point of the drawing, so that several shapes can share one light. */
export function halo(x: number, y: number, radius: number, ...colors: string[]): string {
  return gradient(
    'radialGradient',
    `gradientUnits="userSpaceOnUse" cx="${x}" cy="${y}" r="${radius}"`,
    colors,
  );
}

/** Registers a gradient and returns its `fill` value. Colours are "#rrggbb" or "#rrggbbaa". */
function gradient(kind: string, axis: string, colors: string[]): string {
  const id = `${kind[0]}${axis.replace(/[^0-9]/g, '')}-${colors.join('').replace(/#/g, '-')}`;
  const stops = colors.map((color, at) => {
    const alpha = color.length > 7 ? Number.parseInt(color.slice(7), 16) / 255 : 1;
    const place = at / (colors.length - 1);
    return `<stop offset="${place}" stop-color="${color.slice(0, 7)}" stop-opacity="${alpha}"/>`;
  });
  gradients.set(id, `<${kind} id="${id}" ${axis}>${stops.join('')}</${kind}>`);
  return `url(#${id})`;
}

export function drawing(width: number, height: number, ...shapes: string[]): Drawing {
  return { width, height, body: shapes.join('') };
}

/** Embeds a drawing in another one, with its top left corner at (x, y). */
export function place({ body }: Drawing, x: number, y: number, scale = 1, turn = 0): string {
  return `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${body}</g>`;
}

export function roundBox(x: number, y: number, width: number, height: number, radius: number, fill: string) {
  return `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;
}

export function disc(x: number, y: number, radius: number, fill: string, more = ''): string {
  return `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" ${more}/>`;
}

export function path(data: string, fill: string, more = ''): string {
  return `<path d="${data}" fill="${fill}" ${more}/>`;
}

/** Filled shape with a dark outline. */
export function inked(data: string, fill: string, width = 6): string {
  return (
    path(data, INK, `stroke="${INK}" stroke-width="${width * 2}" stroke-linejoin="round"`) + path(data, fill)
  );
}

/** Open line with a dark outline on both sides. */
export function stroke(data: string, color: string, width: number, ink = 5): string {
  const line = (paint: string, thick: number) =>
    path(
      data,
      'none',
      `stroke="${paint}" stroke-width="${thick}" stroke-linecap="round" stroke-linejoin="round"`,
    );
  return line(INK, width + ink * 2) + line(color, width);
}

interface Lettering {
  size: number;
  fill: string;
  ink?: string;
  /** Width of the outline. */
  line?: number;
  /** Offset of a dark copy below the letters, which makes them look thick. */
  depth?: number;
}

/** Text with an outline, centred on x; y is the baseline. */
export function lettering(text: string, x: number, y: number, look: Lettering): string {
  const { size, fill, ink = INK, line = size / 8, depth = 0 } = look;
  const { path: data, width } = textOutline(text, size);
  // The paths of glyphs aren't closed: without round caps, the outline would have notches at their ends.
  const rim = `stroke="${ink}" stroke-width="${line * 2}" stroke-linejoin="round" stroke-linecap="round"`;
  const lower = depth > 0 ? `<g transform="translate(0 ${depth})">${path(data, ink, rim)}</g>` : '';
  return `<g transform="translate(${x - width / 2} ${y})">${lower}${path(data, ink, rim)}${path(data, fill)}</g>`;
}

/** Path of a star around (x, y). `outer` and `inner` are the radii of its points and notches. */
export function starPath(
  x: number,
  y: number,
  points: number,
  outer: number,
  inner: number,
  turn = -90,
): string {
  const corners = Array.from({ length: points * 2 }, (_, at) => {
    const radius = at % 2 === 0 ? outer : inner;
    const angle = ((turn + (at * 180) / points) * Math.PI) / 180;
    return `${(x + radius * Math.cos(angle)).toFixed(2)} ${(y + radius * Math.sin(angle)).toFixed(2)}`;
  });
  return `M${corners.join('L')}Z`;
}
