import { paintedDigits } from '../art/digits';
import { fade, INK } from '../art/drawing';
import type { PackageTable } from '../packing/package-table';

/** Bitmap fonts for numbers that change during the game. */
export const fontPackage: PackageTable = {
  name: 'Font',
  folder: 'res/atlas/fgui_main',
  letters: {
    gold: paintedDigits(fade('#fffbe0', '#ffe25a', '#ffac12'), '#8a4300'),
    white: paintedDigits(fade('#ffffff', '#dfeeff'), INK),
  },
  components: {},
};
