import { type Drawing, disc, drawing, fade, inked, path, stroke } from '../../screens/art/drawing';

export interface SideColors {
  light: string;
  main: string;
  dark: string;
}

const SIZE = 142;

/** One row of rounded roof tiles. */
function tiles(y: number, half: number, count: number, color: string): string {
  const width = (half * 2) / count;
  return Array.from({ length: count }, (_, i) => {
    const x = SIZE / 2 - half + i * width;
    return `M${x} ${y}h${width}v9a${width / 2} 8 0 0 1 ${-width} 0z`;
  })
    .map((data) => path(data, color, 'stroke="#24324d" stroke-opacity="0.28" stroke-width="1.6"'))
    .join('');
}

/** Roof above the top room. The lowest quarter of the picture is empty, because this part overlaps the room. */
export function roof({ light, main, dark }: SideColors): Drawing {
  const rows = [0, 1, 2, 3, 4].map((i) => tiles(78 - i * 14, 62 - i * 10.5, 9 - i, i % 2 ? main : light));
  return drawing(
    SIZE,
    SIZE,
    inked('M71 8L135 88Q137 96 130 97H12Q5 96 7 88Z', fade(light, main), 4),
    `<clipPath id="roof"><path d="M71 8L135 88Q137 96 130 97H12Q5 96 7 88Z"/></clipPath>`,
    `<g clip-path="url(#roof)">${rows.join('')}${path('M71 0L142 96H100Z', dark, 'opacity="0.35"')}</g>`,
    inked(
      'M8 92H134Q138 92 138 96V99Q138 103 134 103H8Q4 103 4 99V96Q4 92 8 92Z',
      fade('#fff0a0', '#ffc52e'),
      3.5,
    ),
    disc(71, 11, 9, '#24324d'),
    disc(71, 11, 5.5, '#ffc52e'),
  );
}

/** Flag that flies to the right of its pole. */
export const flag = ({ light, main, dark }: SideColors): Drawing =>
  drawing(
    128,
    128,
    stroke('M22 12V122', '#dca263', 7, 4),
    inked('M28 20Q52 6 74 20Q96 32 118 22L106 46L118 72Q94 82 72 70Q50 58 28 70Z', fade(light, main), 4.5),
    path('M28 60Q50 48 72 60Q94 72 116 63L118 72Q94 82 72 70Q50 58 28 70Z', dark),
    path('M56 30L60 39L70 40L62 46L65 56L56 51L47 56L50 46L42 40L52 39Z', '#ffffff'),
    disc(22, 11, 8, '#24324d'),
    disc(22, 11, 4.5, '#ffc52e'),
  );
