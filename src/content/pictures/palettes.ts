import { Palette } from '../soldiers/look/palette';

/** Colours of the wooden chest's texture. The code that builds the mesh selects them by name. */
export const WOODEN_CHEST = new Palette({
  wood: '#dc8a45',
  plank: '#b9662c',
  band: '#ffc52e',
  lock: '#fff0a0',
  inside: '#6b3a1d',
  gold: '#ffd84a',
});

export const ROYAL_CHEST = new Palette({
  wood: '#5b7cf0',
  plank: '#3f5ccc',
  band: '#ffc52e',
  lock: '#fff0a0',
  inside: '#27357e',
  gold: '#ffd84a',
});

export const TRAP = new Palette({
  steel: '#d5deec',
  iron: '#7486ab',
  red: '#ff4d4d',
  ink: '#33446b',
});
