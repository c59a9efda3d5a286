import { type Drawing, disc, drawing, fade, inked, path, stroke } from '../../screens/art/drawing';

const STEEL = fade('#ffffff', '#b9d2ee');
const GOLD = fade('#fff0a0', '#ffc52e', '#f0a010');
const shine = (data: string, width = 5) =>
  path(data, 'none', `stroke="#ffffffd8" stroke-width="${width}" stroke-linecap="round"`);

const tilted = (...shapes: string[]) =>
  drawing(
    128,
    128,
    `<g transform="translate(64 64) rotate(38) scale(0.86) translate(-64 -64)">${shapes.join('')}</g>`,
  );

/** Sword, one of the items that make the hero stronger. */
export const sword: Drawing = tilted(
  inked('M52 84V22L64 4L76 22V84Z', STEEL, 5),
  path('M64 8V84H54V23Z', '#ffffff'),
  path('M62 26H66V82H62Z', '#8fb6df'),
  inked('M34 82H94Q98 82 98 87V89Q98 94 94 94H34Q30 94 30 89V87Q30 82 34 82Z', GOLD, 5),
  inked('M57 96H71V114H57Z', '#3e8ef7', 5),
  disc(64, 118, 10, '#24324d'),
  disc(64, 118, 5.5, '#ff5a5a'),
);

export const axe: Drawing = tilted(
  stroke('M64 18V116', '#c87a2c', 11, 5),
  inked('M70 26Q92 6 112 22Q122 46 110 70Q92 82 70 62Z', STEEL, 5.5),
  path('M96 18Q112 26 112 46Q112 64 98 74Q110 72 110 70Q122 46 112 22Q104 16 96 18Z', '#8fb6df'),
  inked('M58 30L36 38V54L58 60Z', GOLD, 5),
  shine('M78 32Q90 22 100 24'),
);

export const hammer: Drawing = tilted(
  stroke('M64 56V116', '#c87a2c', 12, 5),
  inked(
    'M26 14H102Q110 14 110 22V52Q110 60 102 60H26Q18 60 18 52V22Q18 14 26 14Z',
    fade('#ffb25a', '#f0862a'),
    5.5,
  ),
  path('M36 14H48V60H36ZM80 14H92V60H80Z', '#ffe27a'),
  shine('M28 22H98'),
);

const HEART = 'M64 112L18 66Q0 40 22 22Q46 10 64 36Q82 10 106 22Q128 40 110 66Z';

/** Heart with a cross, one of the items that make the hero stronger. */
export const heart: Drawing = drawing(
  128,
  128,
  inked(HEART, fade('#ff9a8a', '#ff3b4b', '#d9203a'), 6),
  path(
    'M56 44H72V58H86V74H72V88H56V74H42V58H56Z',
    '#ffffff',
    'stroke="#ffffff" stroke-width="4" stroke-linejoin="round"',
  ),
  shine('M24 46Q22 34 34 30', 7),
);

/** Golden heart with a star, one of the items that make the hero stronger. */
export const goldenHeart: Drawing = drawing(
  128,
  128,
  inked(HEART, GOLD, 6),
  path(
    'M64 38L71 55L89 57L75 69L80 87L64 77L48 87L53 69L39 57L57 55Z',
    '#ffffff',
    'stroke="#ffffff" stroke-width="5" stroke-linejoin="round"',
  ),
  shine('M24 46Q22 34 34 30', 7),
);
