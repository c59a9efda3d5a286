import { type Drawing, drawing, fade, path, roundBox } from '../../screens/art/drawing';

/** Glass pane in a frame. Everything is white, because the game multiplies the picture by the gate's colour. */
export const gatePanel: Drawing = drawing(
  256,
  128,
  roundBox(0, 0, 256, 128, 6, fade('#ffffff70', '#ffffff88', '#ffffffd8')),
  path('M36 6H84L44 122H-4Z', '#ffffff30'),
  path('M104 6H122L82 122H64Z', '#ffffff30'),
  path('M3 3H253V125H3Z', 'none', 'stroke="#ffffff" stroke-width="6"'),
);
