import { cutOut, type MaterialRow } from '../kinds';

type Sign = readonly [name: string, picture: string];

const family = (group: string, signs: readonly Sign[]): MaterialRow[] =>
  signs.map(([name, picture]) => cutOut(`${group}/digits/${name}`, `${group}/digits/${picture}.png`));

const digits = (name: (digit: number) => Sign): Sign[] => Array.from({ length: 10 }, (_, i) => name(i));

/** Materials of the digits and signs that form numbers in the 3D scene. */
export const DIGITS: MaterialRow[] = [
  ...family('start', [
    ...digits((n) => [`number${n}`, `${n}`]),
    ['number_a', 'num_a'],
    ['number_s', 'num_s'],
    ['number_x', 'num_x'],
    ['number_d', 'num_d'],
  ]),
  ...family('war', [...digits((n) => [`gate_${n}`, `${n}`]), ['gate_K', 'K'], ['gate_sub', 'num_sub']]),
  ...family('tower', [
    ...digits((n) => [`${n}b`, `${n}b`]),
    ...digits((n) => [`${n}r`, `${n}r`]),
    ['num_addb', 'num_addb'],
    ['num_subr', 'num_subb'],
    ['num_mulb', 'num_multib'],
    ['num_dvr', 'num_divr'],
  ]),
  cutOut('runner/d', 'runner/d.png'),
];
