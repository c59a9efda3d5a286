import { type Drawing, disc, drawing, glow, path } from './drawing';

/** Twelve rays that fade out; 640 × 640. */
export const rays: Drawing = drawing(
  640,
  640,
  ...Array.from({ length: 12 }, (_, at) =>
    path('M320 320L270 0H370Z', rayFill(), `transform="rotate(${at * 30} 320 320)"`),
  ),
);

function rayFill(): string {
  return glow('#ffffff66', '#ffffff38', '#ffffff00');
}

/** A soft round light, 128 × 128. */
export const softLight: Drawing = drawing(
  128,
  128,
  disc(64, 64, 64, glow('#ffffffe0', '#ffffff70', '#ffffff00')),
);
