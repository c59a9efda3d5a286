import { type Drawing, drawing, fade, inked, path, place, roundBox, stroke } from '../../screens/art/drawing';
import { video } from '../../screens/art/icons';
import { rays } from '../../screens/art/light';
import { soldier, uniforms } from '../../screens/art/soldier';

const arrow = (x: number, y: number, scale: number) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${inked('M0 -46L44 2H20V40H-20V2H-44Z', fade('#a8f56a', '#3fb81c'), 8)}</g>`;

/** Sign of the pickup on the track that makes the crowd stronger. */
export const strongerSign: Drawing = drawing(
  256,
  256,
  stroke('M128 196V246', '#dca263', 18, 7),
  inked('M46 14H210Q238 14 238 42V180Q238 208 210 208H46Q18 208 18 180V42Q18 14 46 14Z', '#c76600', 8),
  roundBox(18, 14, 220, 184, 28, fade('#ffd75a', '#ff9d1f')),
  `<svg x="26" y="22" width="204" height="168" viewBox="0 0 204 168">${place(rays, -66, -74, 0.52)}</svg>`,
  place(soldier(uniforms.blue, 'sword', '#ff5a5a'), 62, 24, 0.86),
  arrow(54, 128, 0.62),
  arrow(206, 146, 0.48),
);

/** Badge for offers that the player pays for by watching a video. */
export const filmBadge: Drawing = drawing(
  64,
  64,
  inked('M16 5H48Q59 5 59 16V48Q59 59 48 59H16Q5 59 5 48V16Q5 5 16 5Z', '#c76600', 4),
  roundBox(5, 5, 54, 49, 11, fade('#ffcf5a', '#ff9d1f')),
  place(video, 10.5, 8, 0.68),
);

/** Plate with a bin. Soldiers dropped on it are removed from the merge board. */
export const deletePlate: Drawing = drawing(
  128,
  128,
  inked('M32 8H96Q120 8 120 32V96Q120 120 96 120H32Q8 120 8 96V32Q8 8 32 8Z', '#b3202c', 5),
  roundBox(8, 8, 112, 102, 24, fade('#ff8a7a', '#f2404a')),
  inked('M39 48H89L84 96Q83 100 79 100H49Q45 100 44 96Z', fade('#ffffff', '#dfeeff'), 4),
  stroke('M34 42H94', '#ffffff', 9, 4),
  path('M54 32H74', 'none', 'stroke="#24324d" stroke-width="16" stroke-linecap="round"'),
  path('M54 32H74', 'none', 'stroke="#ffffff" stroke-width="8" stroke-linecap="round"'),
  path('M55 60L57 88M73 60L71 88', 'none', 'stroke="#f2404a" stroke-width="6" stroke-linecap="round"'),
);
