/*
 * Builds the symbols for buttons, modes and hints as SVG text, computed once when the module
 * loads. The usual technique is to paint a shape twice: first a dark copy with a wide stroke, then
 * the coloured shape on top, so that only the outer half of the stroke remains as an outline. The
 * order of shapes is therefore part of each picture. Helpers that are constants must stand above
 * the icons that call them, because those calls run during loading.
 */
import { type Drawing, disc, drawing, fade, INK, inked, path, roundBox, starPath, stroke } from './drawing';

// Icons are 64 × 64, in white or one strong colour, and must be clear without a caption.
const icon = (...shapes: string[]): Drawing => drawing(64, 64, ...shapes);
/**
 * Shared by many icons. The gradient adapts to the bounding box of each shape, so a small shape
 * shows the same full range of colours as a large one.
 */
const WHITE = fade('#ffffff', '#dfeeff');
const STEEL = fade('#ffffff', '#c4d6ea');

/**
 * Both lines are in one path, so their dark outlines are painted before either white line. As two
 * separate strokes, the second outline would cut through the first line.
 */
export const close = icon(stroke('M19 19L45 45M45 19L19 45', '#ffffff', 10, 5));

export const plus = icon(stroke('M32 16V48M16 32H48', '#ffffff', 11, 5));

/**
 * The stroke in the fill's own colour rounds the corners of the triangle.
 */
export const video = icon(
  inked('M8 18Q8 12 14 12H38Q44 12 44 18V24L56 16V48L44 40V46Q44 52 38 52H14Q8 52 8 46Z', WHITE, 4.5),
  path('M20 22L36 32L20 42Z', '#ff5a5a', 'stroke="#ff5a5a" stroke-width="4" stroke-linejoin="round"'),
);

/**
 * The wide, round strokes turn the star's points into blunt teeth. The start angle of -67.5
 * degrees puts a notch at the top instead of a tooth. At -90 degrees, the outline of the top tooth
 * would end at y = 32 - 25 - 7.5 = -0.5, outside the icon.
 */
export const gear = icon(
  path(starPath(32, 32, 8, 25, 18, -67.5), INK, `stroke="${INK}" stroke-width="15" stroke-linejoin="round"`),
  path(
    starPath(32, 32, 8, 25, 18, -67.5),
    WHITE,
    'stroke="#f2f7ff" stroke-width="6" stroke-linejoin="round"',
  ),
  disc(32, 32, 12, INK),
  disc(32, 32, 7.5, '#3e8ef7'),
);

/** Circular arrow, for the button that restarts the level. */
export const again = icon(
  stroke('M47 44A20 20 0 1 1 48 21', '#ffffff', 9, 5),
  inked('M54 8V30H33Z', '#ffffff', 5),
  path('M47 44A20 20 0 1 1 48 21', 'none', 'stroke="#ffffff" stroke-width="9" stroke-linecap="round"'),
);

/**
 * The white stroke of the second triangle rounds its corners and covers 2.5 of the 8 units of
 * outline, so 5.5 stay visible.
 */
export const play = icon(
  inked('M18 12L52 32L18 52Z', WHITE, 8),
  path('M18 12L52 32L18 52Z', WHITE, 'stroke="#ffffff" stroke-width="5" stroke-linejoin="round"'),
);

/**
 * The door ends at y 55 like the wall, so it leaves the dark outline below the house intact.
 */
export const house = icon(
  inked('M32 8L58 31H51V55H13V31H6Z', WHITE, 5),
  path('M26 55V41Q26 36 32 36Q38 36 38 41V55Z', '#ff9d1f'),
  disc(32, 26, 4, '#3e8ef7'),
);

/** Castle gate, for the War mode. */
export const gate = icon(
  inked('M8 56V12H19V19H26V12H38V19H45V12H56V56Z', WHITE, 5),
  path('M20 56V40Q20 27 32 27Q44 27 44 40V56Z', INK),
  path('M25 56V42Q25 32 33 32Q39 33 39 41V56Z', '#ff9d1f'),
  disc(35, 45, 2.4, '#fff0a0'),
);

/** Tower with a flag, for the Tower mode. */
export const tower = icon(
  stroke('M32 4V18', '#ffffff', 4, 4),
  inked('M34 3L50 8L34 14Z', '#ff5a5a', 4),
  inked('M32 15L49 29H15Z', fade('#ff9d1f', '#ff7a1f'), 4.5),
  inked('M18 30H46V58H18Z', WHITE, 4.5),
  path('M18 43H46V46H18Z', '#8fb6df'),
  path('M28 42V37Q28 33 32 33Q36 33 36 37V42ZM28 58V52Q28 48 32 48Q36 48 36 52V58Z', INK),
);

/**
 * A sword that points up, turned clockwise around the icon's centre. Guard and grip need plain
 * colours: they are exactly straight lines, whose bounding box has no area, and SVG can't apply a
 * gradient such as `STEEL` to that.
 */
const blade = (turn: number) =>
  `<g transform="rotate(${turn} 32 32)">${inked('M27 38V8L32 2L37 8V38Z', STEEL, 4)}${stroke('M21 40H43', '#ffc52e', 6, 4)}${stroke('M32 44V54', '#b96400', 6, 4)}</g>`;

/**
 * Shrinks the shapes together with their outlines. The 64 units become about 52.5, which the
 * offset places roughly in the middle: from 6 to 58.5 across and from 5 to 57.5 down.
 */
const fitted = (...shapes: string[]) =>
  icon(`<g transform="translate(6 5) scale(0.82)">${shapes.join('')}</g>`);

export const sword = fitted(blade(45));
/**
 * Both swords turn around the same point, so their blades cross there, above the guards. The
 * second one lies on top.
 */
export const swords = fitted(blade(-45), blade(45));

export const heart = icon(
  inked('M32 54L10 32Q2 20 12 12Q24 6 32 18Q40 6 52 12Q62 20 54 32Z', fade('#ff9a8a', '#ff3b3b'), 5),
  path('M14 26Q12 18 20 16', 'none', 'stroke="#ffffffd0" stroke-width="5" stroke-linecap="round"'),
);

/**
 * The group's opening and closing tags are separate arguments, which works because `drawing` joins
 * them without a separator. New shapes must go between them. The turn also brings the arrow's tip
 * inside the icon, from (32, 0) to about (54.6, 9.4). The string is painted before the bow, which
 * hides its ends.
 */
export const bow = icon(
  `<g transform="rotate(45 32 32)">`,
  path('M4 30L32 50L60 30', 'none', `stroke="${INK}" stroke-width="7" stroke-linejoin="round"`),
  path('M4 30L32 50L60 30', 'none', 'stroke="#ffffff" stroke-width="3"'),
  stroke('M4 30Q32 -4 60 30', '#e08a3c', 7, 4),
  stroke('M32 56V16', '#ffe2a8', 4, 3.5),
  inked('M32 0L41 16H23Z', STEEL, 3.5),
  '</g>',
);

/**
 * A quadratic curve gets only halfway to its control point: the outer wave bends to x = 56, not
 * 61. With half the line and its outline, 2.5 + 4, it ends at 62.5 and still fits.
 */
export const sound = icon(
  inked('M10 25H20L34 12V52L20 39H10Z', WHITE, 5),
  stroke('M43 23Q49 32 43 41', '#ffffff', 5, 4),
  stroke('M51 16Q61 32 51 48', '#ffffff', 5, 4),
);

/** Vibrating phone, for the setting that turns vibration on and off. */
export const shake = icon(
  `<g transform="rotate(14 32 32)">${inked('M20 12Q20 7 25 7H39Q44 7 44 12V52Q44 57 39 57H25Q20 57 20 52Z', WHITE, 5)}${roundBox(24, 14, 16, 30, 2, '#3e8ef7')}${disc(32, 50.5, 2.6, INK)}</g>`,
  stroke('M8 22Q3 32 8 42', '#ffffff', 5, 4),
  stroke('M56 22Q61 32 56 42', '#ffffff', 5, 4),
);

export const shield = icon(
  inked('M32 6L54 14V32Q54 50 32 59Q10 50 10 32V14Z', fade('#8ff05a', '#52cc2e'), 5),
  path(
    'M21 32L29 41L44 24',
    'none',
    'stroke="#ffffff" stroke-width="7" stroke-linecap="round" stroke-linejoin="round"',
  ),
);

/** Small face with a helmet. */
const head = (x: number, y: number, radius: number, helmet: string) =>
  [
    disc(x, y, radius, INK),
    disc(x, y, radius - 3.5, '#ffe3c2'),
    path(
      `M${x - radius + 3.5} ${y}A${radius - 3.5} ${radius - 3.5} 0 0 1 ${x + radius - 3.5} ${y}Q${x} ${y - radius * 0.3} ${x - radius + 3.5} ${y}Z`,
      helmet,
    ),
  ].join('');

/** Two soldiers who merge into a stronger one. */
export const merge = icon(
  head(15, 16, 14, '#2f8dff'),
  head(49, 16, 14, '#2f8dff'),
  stroke('M14 34L24 42M50 34L40 42', '#ffffff', 5, 4),
  head(32, 46, 17, '#ffb012'),
);

/**
 * The head follows the body so that its dark disc separates it from the shoulders. The radii 18
 * and 13.5 leave an outline of 4.5.
 */
export const crowd = icon(
  inked('M14 56Q14 36 32 36Q50 36 50 56Z', fade('#8cc8ff', '#2f8dff'), 5),
  disc(32, 22, 18, INK),
  disc(32, 22, 13.5, '#ffe3c2'),
  path('M18 22Q18 8 32 8Q46 8 46 22Q32 16 18 22Z', '#2f8dff'),
);

/** Book with a star, for the handbook of soldiers. */
export const book = icon(
  inked('M9 12Q9 6 15 6H50Q55 6 55 11V52Q55 57 50 57H15Q9 57 9 51Z', fade('#ff9a8a', '#ee3d4c'), 4.5),
  path('M14 47H51V53H15Q11 50 14 47Z', '#fff3d6'),
  path('M17 6V46', 'none', 'stroke="#b92c3c" stroke-width="4"'),
  path(
    starPath(36, 27, 5, 12, 6),
    '#ffd23c',
    `stroke="${INK}" stroke-width="6" stroke-linejoin="round" paint-order="stroke"`,
  ),
);

/** Market stall, for the shop. */
export const stall = icon(
  inked('M12 28H52V56H12Z', fade('#fff3d6', '#ffdca0'), 4.5),
  path('M18 36H30V56H18Z', '#2f7df0'),
  path('M35 36H47V47H35Z', '#7fd0ff', `stroke="${INK}" stroke-width="2.5"`),
  inked(
    'M10 8H54L60 26Q60 33 53 33Q46 33 46 26Q46 33 39 33Q32 33 32 26Q32 33 25 33Q18 33 18 26Q18 33 11 33Q4 33 4 26Z',
    '#ffffff',
    4.5,
  ),
  path('M10 8H21L18 26Q18 33 11 33Q4 33 4 26ZM32 8H43L46 26Q46 33 39 33Q32 33 32 26Z', '#ff5a5a'),
);

/** Hand that points up. The fingertip is at the top, left of the middle. */
export const hand: Drawing = drawing(
  96,
  112,
  inked(
    'M26 14Q26 5 34 5Q42 5 42 14V46Q44 38 52 39Q59 40 59 47Q62 41 69 43Q76 45 75 52Q80 48 85 52Q90 56 88 66L82 92Q78 106 62 106H48Q36 106 28 94L10 68Q6 60 13 56Q20 53 26 62Z',
    fade('#ffffff', '#ffe9d2'),
    5,
  ),
  path(
    'M59 48V60M75 53V63M42 46V58',
    'none',
    `stroke="${INK}" stroke-width="3.5" stroke-linecap="round" opacity="0.45"`,
  ),
);

/** Arrow that points both left and right. */
export const bothWays: Drawing = drawing(
  320,
  56,
  inked('M8 28L40 6V20H280V6L312 28L280 50V36H40V50Z', '#ffffff', 5),
);

/**
 * The yellow tip ends 4 units above the orange one, so a darker edge shows below the slopes and
 * makes the arrow look thick.
 */
export const arrowDown: Drawing = drawing(
  72,
  84,
  inked('M24 8H48V40H64L36 74L8 40H24Z', '#e08a00', 6),
  path(
    'M24 8H48V40H64L36 70L8 40H24Z',
    fade('#fff0a0', '#ffc52e'),
    'stroke="#ffc52e" stroke-width="2" stroke-linejoin="round"',
  ),
);

/** Green arrow that points up, for improvements. */
export const arrowUp: Drawing = drawing(
  72,
  84,
  inked('M24 76H48V44H64L36 10L8 44H24Z', '#2f8f17', 6),
  path('M24 72H48V42H64L36 8L8 42H24Z', fade('#b9ff8a', '#52cc2e')),
);
