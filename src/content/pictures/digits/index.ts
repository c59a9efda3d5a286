import { INK } from '../../screens/art/drawing';
import type { PictureRow } from '../picture-row';
import { drawSign, type SignStyle } from './sign';

const white: SignStyle = { fill: '#ffffff', foot: '#dcebff', edge: INK, edgeWidth: 7, width: 0.8 };
const narrow: SignStyle = { ...white, edgeWidth: 6, width: 0.64 };
const blue: SignStyle = { fill: '#1f8bff', foot: '#0f62d8', edge: '#ffffff', edgeWidth: 8, width: 0.75 };
const red: SignStyle = { fill: '#ff3b3b', foot: '#d3122b', edge: '#ffffff', edgeWidth: 8, width: 0.75 };

const digits = (place: (digit: number) => string, style: SignStyle): PictureRow[] =>
  Array.from({ length: 10 }, (_, i) => [place(i), () => drawSign(`${i}`, style)]);

const sign = (place: string, char: string, style: SignStyle): PictureRow => [
  place,
  () => drawSign(char, style),
];

/** Digits and signs for the numbers on the track's gates. */
export const TRACK_SIGNS: PictureRow[] = [
  ...digits((n) => `start/digits/${n}.png`, white),
  sign('start/digits/num_a.png', '+', white),
  sign('start/digits/num_s.png', '-', white),
  sign('start/digits/num_x.png', 'x', white),
  sign('start/digits/num_d.png', '/', white),
];

/** Digits, "k" and minus sign for the numbers above figures in the War mode. */
export const WAR_SIGNS: PictureRow[] = [
  ...digits((n) => `war/digits/${n}.png`, narrow),
  sign('war/digits/K.png', 'k', narrow),
  sign('war/digits/num_sub.png', '-', narrow),
];

/** Digits and signs for the numbers in the Tower mode: blue if a number helps the hero, red if it harms him. */
export const TOWER_SIGNS: PictureRow[] = [
  ...digits((n) => `tower/digits/${n}b.png`, blue),
  ...digits((n) => `tower/digits/${n}r.png`, red),
  sign('tower/digits/num_addb.png', '+', blue),
  sign('tower/digits/num_subb.png', '-', red),
  sign('tower/digits/num_multib.png', 'x', blue),
  sign('tower/digits/num_divr.png', '/', red),
];
