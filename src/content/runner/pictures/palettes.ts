import { Palette } from '../../soldiers/look/palette';

/** Colours of gates and obstacles. */
export const PROP_COLORS = new Palette({
  red: '#ff4d4d',
  white: '#fff6ea',
  steel: '#cfdcec',
  iron: '#6f83a8',
  ink: '#33446b',
  gold: '#ffc52e',
  blue: '#3f7bd9',
});

/** Colours of the scenery around finish areas and War rooms. */
export const WORLD_COLORS = new Palette({
  grass: '#7fd6a0',
  leaf: '#45c07a',
  pine: '#2f9f77',
  sand: '#f6dfae',
  stone: '#e3e8f2',
  slate: '#9fb2d3',
  wood: '#dca263',
  bark: '#a8703f',
  red: '#ff5a5a',
  blue: '#3e8ef7',
  gold: '#ffc52e',
  white: '#fffdf6',
  rose: '#ff9ec4',
  ink: '#33446b',
  clay: '#e59a6a',
  rust: '#b5603f',
  dusk: '#6d5aa8',
  violet: '#b394ff',
  aqua: '#6fe0ee',
  marble: '#bcc8de',
});

/** Colours of the finish area that lies in the clouds, one palette for each of its materials. */
export const TRIM_COLORS = new Palette({ trim: '#5f8dff', white: '#fffdf6' });
export const CRYSTAL_COLORS = new Palette({ crystal: '#55dcff' });
export const BALLOON_COLORS = new Palette({ red: '#ff6b7d', white: '#fffdf6', basket: '#dca263' });
export const CLOUD_FLOOR_COLORS = new Palette({ light: '#f4ecff', dark: '#e2d5fb' });
/** Colour of the paving in the castle's finish area. */
export const PAVING_COLORS = new Palette({ light: '#ffeccb' });
