import { captions } from '../captions';
import { type Drawing, disc, drawing, fade, INK, inked, lettering, path, place } from './drawing';
import { soldier, uniforms } from './soldier';
import { star } from './treasure';

/** Ribbon with folded ends. */
const ribbon = (light: string, main: string, dark: string) =>
  [
    inked('M20 62H120V150H20L46 106Z', dark, 5),
    inked('M540 62H440V150H540L514 106Z', dark, 5),
    inked('M76 34Q280 8 484 34V130Q280 104 76 130Z', fade(light, main), 6),
    path('M84 44Q280 18 476 44V60Q280 34 84 60Z', '#ffffff50'),
  ].join('');

export const ribbonTitle = (text: string, size: number, ...colors: [string, string, string]): Drawing =>
  drawing(
    560,
    170,
    ribbon(...colors),
    lettering(text, 280, 106, { size, fill: fade('#ffffff', '#fff0a0', '#ffc52e'), line: 6, depth: 5 }),
  );

const stars = [place(star, 92, 34, 1.35, -16), place(star, 360, 4, 1.35, 16), place(star, 208, 2, 1.8)];

export const winTitle: Drawing = drawing(
  560,
  270,
  ...stars,
  `<g transform="translate(0 108)">${ribbon('#ff9a8a', '#ff4d4d', '#b92c3c')}</g>`,
  lettering(captions.win, 280, 214, {
    size: 100,
    fill: fade('#ffffff', '#fff0a0', '#ffc52e'),
    line: 7,
    depth: 5,
  }),
);

export const newSoldierTitle: Drawing = drawing(
  560,
  270,
  ...stars,
  `<g transform="translate(0 108)">${ribbon('#8cc8ff', '#3e8ef7', '#1f5fc4')}</g>`,
  lettering(captions.newSoldier, 280, 210, {
    size: 88,
    fill: fade('#ffffff', '#fff0a0', '#ffc52e'),
    line: 7,
    depth: 5,
  }),
);

export const failTitle: Drawing = drawing(
  560,
  270,
  place(soldier(uniforms.blue, 'none'), 192, -12, 1.1),
  // Drops of sweat on both sides of the soldier.
  ...[172, 372].map((x) =>
    path(
      `M${x} 40Q${x + 16} 62 ${x} 68Q${x - 16} 62 ${x} 40Z`,
      '#bfe9ff',
      `stroke="${INK}" stroke-width="4"`,
    ),
  ),
  `<g transform="translate(0 108)">${ribbon('#a9bfe0', '#6c86b5', '#43587f')}</g>`,
  lettering(captions.fail, 280, 204, { size: 72, fill: fade('#ffffff', '#dfeeff'), line: 7, depth: 5 }),
);

/** A soldier, an arrow, and the better soldier that he becomes. */
export const promotion: Drawing = drawing(
  420,
  220,
  place(soldier(uniforms.blue, 'none'), 6, 50, 0.8),
  path(
    'M154 118H206V94L254 134L206 174V150H154Z',
    INK,
    `stroke="${INK}" stroke-width="12" stroke-linejoin="round"`,
  ),
  path('M154 118H206V94L254 134L206 174V150H154Z', fade('#b9ff8a', '#52cc2e')),
  disc(330, 124, 92, '#ffffff30'),
  place(soldier(uniforms.green, 'sword', '#ff8a1e'), 250, 4, 1.05),
);
