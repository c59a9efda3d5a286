import { ball, type Drawing, disc, drawing, fade, INK, inked, path, place, starPath } from './drawing';

export const coin: Drawing = drawing(
  64,
  64,
  disc(32, 32, 31, INK),
  disc(32, 33, 26.5, '#b96400'),
  disc(32, 31, 26, fade('#fff0a0', '#ffc52e', '#ffb012')),
  disc(32, 32, 19.5, '#e08a00'),
  disc(32, 33.5, 19, '#ffb81f'),
  path(starPath(32, 34, 5, 14, 6.6), '#d07a00', 'stroke="#d07a00" stroke-width="3" stroke-linejoin="round"'),
  path(starPath(32, 32, 5, 14, 6.6), '#fff3b4', 'stroke="#fff3b4" stroke-width="3" stroke-linejoin="round"'),
  path('M11 24A23 23 0 0 1 26 9', 'none', 'stroke="#ffffff" stroke-width="5" stroke-linecap="round"'),
);

export const diamond: Drawing = drawing(
  64,
  64,
  inked('M17 11H47L59 27L32 57L5 27Z', '#38d3ff', 4.5),
  path('M17 11H47L59 27H5Z', fade('#d9fbff', '#7fe8ff')),
  path('M5 27H20L32 57Z', '#1fa9ea'),
  path('M59 27H44L32 57Z', '#1184c9'),
  path('M20 27H44L32 57Z', '#3fd0ff'),
  path('M17 11L20 27L32 11L44 27L47 11Z', '#ffffffa0'),
  path('M12 21L18 13', 'none', 'stroke="#ffffff" stroke-width="4" stroke-linecap="round"'),
);

export const coinPile: Drawing = pile(coin);
export const diamondPile: Drawing = pile(diamond);

function pile(piece: Drawing): Drawing {
  const spots: [number, number, number][] = [
    [8, 78, 1],
    [124, 76, 1],
    [38, 44, 1.1],
    [96, 42, 1.1],
    [66, 12, 1.2],
    [40, 84, 1.05],
    [92, 86, 1.05],
    [64, 70, 1.25],
  ];
  return drawing(200, 156, ...spots.map(([x, y, scale]) => place(piece, x, y, scale)));
}

export const star: Drawing = drawing(
  80,
  80,
  inked(starPath(40, 44, 5, 32, 17), '#e08a00', 8),
  path(starPath(40, 42, 5, 32, 17), '#ffc52e', 'stroke="#ffc52e" stroke-width="7" stroke-linejoin="round"'),
  path(starPath(40, 38, 5, 20, 10), '#fff0a0', 'stroke="#fff0a0" stroke-width="6" stroke-linejoin="round"'),
);

export const chest: Drawing = drawing(
  96,
  96,
  inked('M10 44Q10 16 34 16H62Q86 16 86 44V80Q86 86 80 86H16Q10 86 10 80Z', '#b96400', 5),
  path('M10 44Q10 16 34 16H62Q86 16 86 44V48H10Z', fade('#ffb25a', '#f0862a')),
  path('M10 50H86V78Q86 84 80 84H16Q10 84 10 78Z', fade('#e87b22', '#c95f12')),
  path('M10 44H86V54H10Z', '#ffc52e'),
  path('M22 18H32V84H22ZM64 18H74V84H64Z', '#ffc52e'),
  disc(48, 51, 12, INK),
  disc(48, 51, 8, ball('#fff0a0', '#ffc52e')),
);

/** Gift that hangs on a parachute. */
export const airDrop: Drawing = drawing(
  120,
  150,
  path('M10 48L44 88M110 48L76 88M60 50V84', 'none', `stroke="${INK}" stroke-width="4"`),
  inked('M6 50Q8 6 60 6Q112 6 114 50Q98 38 82 50Q60 38 38 50Q22 38 6 50Z', fade('#ff9a8a', '#ff4d4d'), 5),
  path('M38 50Q36 18 60 6Q84 18 82 50Q60 38 38 50Z', fade('#ffffff', '#ffe9d2')),
  path('M22 26Q32 14 46 12', 'none', 'stroke="#ffffffa0" stroke-width="5" stroke-linecap="round"'),
  inked('M26 84H94V138Q94 144 88 144H32Q26 144 26 138Z', fade('#7fc4ff', '#2f7df0'), 5),
  path('M26 84H94V98H26Z', '#a9d8ff'),
  path('M52 84H68V144H52Z', fade('#fff0a0', '#ffb012')),
  path('M26 110H94V122H26Z', fade('#fff0a0', '#ffb012')),
  inked('M60 84Q40 66 36 80Q38 88 60 84Q82 88 84 80Q80 66 60 84Z', '#ffd23c', 4),
);
