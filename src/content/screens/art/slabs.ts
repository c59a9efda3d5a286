import { type Drawing, disc, drawing, fade, INK, roundBox } from './drawing';

/** Colours of a slab, i.e. a thick, rounded button: light upper part, face, and dark band at the bottom. */
export interface SlabColors {
  top: string;
  face: string;
  foot: string;
}

export const slabColors = {
  green: { top: '#8ff05a', face: '#52cc2e', foot: '#2f8f17' },
  orange: { top: '#ffcf5a', face: '#ff9d1f', foot: '#c76600' },
  red: { top: '#ff9a8a', face: '#ff5a5a', foot: '#b92c3c' },
  blue: { top: '#7fc4ff', face: '#3e8ef7', foot: '#1f5fc4' },
  grey: { top: '#d6dfea', face: '#a9b7c8', foot: '#748399' },
  purple: { top: '#d0a4ff', face: '#9b62f5', foot: '#6836bd' },
} satisfies Record<string, SlabColors>;

const LINE = 5;
const FOOT = 8;

/** Background of a button. When it is stretched, corners, gloss and the bottom band keep their size. */
export function slab({ top, face, foot }: SlabColors, width = 88, height = 96, radius = 28): Drawing {
  const inner = radius - LINE;
  const faceHeight = height - LINE * 2 - FOOT;
  return drawing(
    width,
    height,
    roundBox(0, 0, width, height, radius, INK),
    roundBox(LINE, LINE, width - LINE * 2, height - LINE * 2, inner, foot),
    roundBox(LINE, LINE, width - LINE * 2, faceHeight, inner, fade(top, face, face)),
    roundBox(
      LINE + 5,
      LINE + 4,
      width - LINE * 2 - 10,
      faceHeight * 0.36,
      inner - 7,
      fade('#ffffffb0', '#ffffff30'),
    ),
  );
}

/** Borders of a `slab` that must not be stretched, in stage units: left, top, right, bottom. */
export const SLAB_BORDERS: [number, number, number, number] = [38, 48, 38, 38];

/** Background of dialogs: paper in a blue frame. */
export function panel(width = 120, height = 120): Drawing {
  return drawing(
    width,
    height,
    roundBox(0, 0, width, height, 40, INK),
    roundBox(6, 6, width - 12, height - 12, 34, '#1f5fc4'),
    roundBox(6, 6, width - 12, height - 22, 34, fade('#6db4ff', '#3e8ef7', '#3e8ef7')),
    roundBox(20, 20, width - 40, height - 50, 24, '#2a6fd6'),
    roundBox(20, 24, width - 40, height - 54, 24, '#fffdf6'),
  );
}
export const PANEL_BORDERS: [number, number, number, number] = [48, 48, 48, 56];

/** Dark, half-transparent capsule behind numbers. */
export function capsule(width = 56, height = 56): Drawing {
  return drawing(
    width,
    height,
    roundBox(0, 0, width, height, height / 2, '#16233dd0'),
    roundBox(4, 4, width - 8, height - 8, height / 2 - 4, '#2b3d60d0'),
  );
}

/** Light background of an entry in a dialog. */
export function field(width = 64, height = 64): Drawing {
  return drawing(
    width,
    height,
    roundBox(0, 0, width, height, 24, '#b9d6f5'),
    roundBox(0, 0, width, height - 5, 24, '#e4f1ff'),
  );
}

/** Switch for a setting. The knob is on the right when the setting is on. */
export function toggle(isOn: boolean): Drawing {
  const { top, face, foot } = isOn ? slabColors.green : slabColors.grey;
  const knob = isOn ? 98 : 38;
  return drawing(
    136,
    76,
    roundBox(0, 2, 136, 72, 36, INK),
    roundBox(5, 7, 126, 62, 31, foot),
    roundBox(5, 12, 126, 57, 28, fade(face, top)),
    disc(knob, 38, 37, INK),
    disc(knob, 39, 32, '#c3d2e6'),
    disc(knob, 36, 31, fade('#ffffff', '#edf4ff')),
  );
}

/** Gradient from transparent to the paper's colour. Lies over the end of a scrolled list, to fade it out. */
export const paperEdge: Drawing = drawing(32, 48, roundBox(0, 0, 32, 48, 0, fade('#fffdf600', '#fffdf6')));

/** Background of a progress bar; `filling` is its moving part. */
export function trough(width = 44, height = 44): Drawing {
  return drawing(
    width,
    height,
    roundBox(0, 0, width, height, height / 2, INK),
    roundBox(5, 5, width - 10, height - 10, height / 2 - 5, fade('#0e1930', '#2a3c5f')),
  );
}
export function filling({ top, face, foot }: SlabColors, width = 32, height = 32): Drawing {
  return drawing(
    width,
    height,
    roundBox(0, 0, width, height, height / 2, foot),
    roundBox(0, 0, width, height - 4, (height - 4) / 2, fade(top, face)),
    roundBox(6, 4, width - 12, height * 0.26, height * 0.13, '#ffffff90'),
  );
}
