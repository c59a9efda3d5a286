import { ball, type Drawing, disc, drawing, fade, INK, inked, path, stroke } from './drawing';

interface Uniform {
  light: string;
  main: string;
  dark: string;
}

export const uniforms = {
  blue: { light: '#8cc8ff', main: '#2f8dff', dark: '#1860c8' },
  red: { light: '#ff9d8c', main: '#ff3b3b', dark: '#b91f35' },
  gold: { light: '#fff0a0', main: '#ffc52e', dark: '#e08a00' },
  green: { light: '#b0f58a', main: '#52cc2e', dark: '#2f8f17' },
} satisfies Record<string, Uniform>;

type Weapon = 'sword' | 'bow' | 'none';

const SKIN = fade('#ffe3c2', '#ffcf9e');

/** Toy-like soldier with a large head, seen from the front. */
export function soldier(uniform: Uniform, weapon: Weapon, plume: string | null = null): Drawing {
  return drawing(
    160,
    200,
    weapon === 'bow' ? bow() : '',
    boots(uniform),
    inked('M52 112Q80 100 108 112L114 166Q80 178 46 166Z', fade(uniform.main, uniform.dark), 5),
    path('M49 146H111V156Q80 162 49 156Z', uniform.dark),
    disc(80, 152, 8, '#ffc52e', `stroke="${INK}" stroke-width="3"`),
    weapon === 'sword' ? sword() : '',
    hand(40, 136, uniform),
    hand(120, 136, uniform),
    plume ? inked('M78 18Q76 -6 100 4Q116 12 104 24Q92 16 84 24Z', fade('#ffffff', plume), 4) : '',
    head(uniform),
  );
}

/** Head of a soldier, for buttons. */
export function portrait(uniform: Uniform, plume: string | null = null): Drawing {
  return drawing(
    112,
    122,
    `<g transform="translate(-24 6)">`,
    plume ? inked('M78 18Q76 -2 100 6Q116 12 104 24Q92 16 84 24Z', fade('#ffffff', plume), 4) : '',
    head(uniform),
    '</g>',
  );
}

function head({ light, main, dark }: Uniform): string {
  return [
    disc(80, 64, 49, INK),
    disc(80, 64, 44, SKIN),
    path('M36 64Q34 18 80 18Q126 18 124 64Q80 44 36 64Z', fade(light, main, main)),
    path('M33 64Q80 42 127 64L125 74Q80 52 35 74Z', dark),
    path('M50 40Q58 27 74 25', 'none', 'stroke="#ffffffc0" stroke-width="7" stroke-linecap="round"'),
    disc(64, 80, 6.5, INK),
    disc(96, 80, 6.5, INK),
    disc(66, 77.5, 2.2, '#ffffff'),
    disc(98, 77.5, 2.2, '#ffffff'),
    disc(53, 91, 6, '#ff9d8c90'),
    disc(107, 91, 6, '#ff9d8c90'),
    path('M73 93Q80 99 87 93', 'none', `stroke="${INK}" stroke-width="4" stroke-linecap="round"`),
  ].join('');
}

function boots({ dark }: Uniform): string {
  const boot = (x: number) =>
    inked(
      `M${x - 16} 168H${x + 16}V188Q${x + 16} 194 ${x + 10} 194H${x - 10}Q${x - 16} 194 ${x - 16} 188Z`,
      dark,
      5,
    );
  return boot(61) + boot(99);
}

function hand(x: number, y: number, { light, main }: Uniform): string {
  return disc(x, y, 17, INK) + disc(x, y, 12.5, ball(light, main));
}

function sword(): string {
  return [
    inked('M112 132L136 62L150 50L150 68L126 138Z', fade('#ffffff', '#c4d6ea'), 4),
    stroke('M106 124L134 134', '#ffc52e', 7, 4),
  ].join('');
}

function bow(): string {
  return [
    stroke('M18 92Q-2 136 24 180', '#c87a2c', 8, 4),
    path('M20 92L26 180', 'none', 'stroke="#ffffff" stroke-width="3"'),
  ].join('');
}
