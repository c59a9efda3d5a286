import { CanvasTextMetrics, TextStyle } from './pixi';

/** Number of texts whose measured size the library caches: more than any screen shows. */
const KEPT_SIZES = 100;
CanvasTextMetrics['_measurementCache'].max = KEPT_SIZES;

export interface TextLook {
  font: string;
  size: number;
  /** "#rrggbb" */
  color: string;
  bold: boolean;
  italic: boolean;
  align: 'left' | 'center' | 'right';
  valign: 'top' | 'middle' | 'bottom';
  /** Outline of every letter; width 0 for none. */
  outline: { color: string; width: number };
  /** Copy of the letters drawn behind them, offset by (x, y). */
  shadow: { color: string; x: number; y: number } | null;
  /** Extra space between lines. */
  leading: number;
  letterSpacing: number;
  /** Breaks lines at the node's width. */
  wrap: boolean;
}

export const DEFAULT_LOOK: Readonly<TextLook> = {
  font: 'Arial',
  size: 24,
  color: '#ffffff',
  bold: false,
  italic: false,
  align: 'left',
  valign: 'top',
  outline: { color: '#000000', width: 0 },
  shadow: null,
  leading: 0,
  letterSpacing: 0,
  wrap: false,
};

/** Line height as a multiple of the font size. */
const LINE_HEIGHT = 1.25;

export function libraryStyle(look: Readonly<TextLook>, width: number): TextStyle {
  const { outline, shadow } = look;
  return new TextStyle({
    fontFamily: look.font,
    fontSize: look.size,
    fill: look.color,
    fontWeight: look.bold ? 'bold' : 'normal',
    fontStyle: look.italic ? 'italic' : 'normal',
    align: look.align,
    lineHeight: look.size * LINE_HEIGHT + look.leading,
    letterSpacing: look.letterSpacing,
    wordWrap: look.wrap,
    wordWrapWidth: Math.max(width, 1),
    // Chinese text has no spaces at which a line could break.
    breakWords: true,
    // Some fonts have letters that extend beyond their measured box.
    padding: Math.ceil(look.size / 6),
    ...(outline.width > 0 && { stroke: { color: outline.color, width: outline.width, join: 'round' } }),
    ...(shadow && {
      dropShadow: {
        color: shadow.color,
        alpha: 1,
        blur: 0,
        angle: Math.atan2(shadow.y, shadow.x),
        distance: Math.hypot(shadow.x, shadow.y),
      },
    }),
  });
}

export interface TextSize {
  width: number;
  height: number;
}

/** Cached line widths, by length as counted in `widthByLength`; null while the cache is off. */
let widths: Map<number, number> | null = null;

/**
 * Turns on a rough cache of line widths: lines of equal length get the width of the first one, whatever their letters
 * and font size.
 */
export function cacheTextWidths(): void {
  widths ??= new Map();
}

export function measureText(text: string, style: TextStyle): TextSize {
  if (!widths) return measure(text, style);
  const lines = text.split('\n');
  const width = Math.max(...lines.map((line) => widthByLength(line, style, widths!)));
  return { width, height: lines.length * style.lineHeight };
}

/** Width of the first line that had this length. A Chinese character counts as two. */
function widthByLength(line: string, style: TextStyle, known: Map<number, number>): number {
  const length = line.length + (line.match(/[\u4e00-\u9fa5]/g)?.length ?? 0);
  const width = known.get(length) ?? measure(line, style).width;
  known.set(length, width);
  return width;
}

/** Measures a text. In tests without a browser, letters count as half as wide as the font size. */
function measure(text: string, style: TextStyle): TextSize {
  if (typeof document === 'undefined') {
    const lines = text.split('\n');
    const longest = Math.max(...lines.map((line) => line.length));
    return { width: (longest * style.fontSize) / 2, height: lines.length * style.lineHeight };
  }
  const { width, height } = CanvasTextMetrics.measureText(text, style);
  return { width, height };
}
