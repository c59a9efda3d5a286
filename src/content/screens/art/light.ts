import { type Drawing, disc, drawing, glow, halo, path } from './drawing';

/** Twelve rays of light that fade towards the outside. */
export const rays: Drawing = drawing(
  640,
  640,
  disc(320, 320, 300, glow('#fff6c860', '#fff0a030', '#fff0a000')),
  ...Array.from({ length: 12 }, (_, at) =>
    path(
      'M320 320L266 0H374Z',
      halo(320, 320, 316, '#fff3b0', '#ffe98a90', '#ffe27a00'),
      `transform="rotate(${at * 30} 320 320)"`,
    ),
  ),
);

/** Soft, round light. */
export const softLight: Drawing = drawing(
  128,
  128,
  disc(64, 64, 64, glow('#ffffffe0', '#ffffff70', '#ffffff00')),
);

/** Yellow glow behind treasures on a dialog's paper. */
export const warmLight: Drawing = drawing(
  320,
  240,
  `<ellipse cx="160" cy="120" rx="160" ry="120" fill="${glow('#ffd84ad0', '#ffe98a80', '#fff3b000')}"/>`,
);
