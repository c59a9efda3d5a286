import { beforeEach, expect, it } from 'vitest';
import { frame, storage } from '../../engine';
import { FormulaEngine as CE } from './formula-engine';
import type { Expression } from './formula-tables';
import { SavedTables } from './saved-tables';

const HUNDRED = 100 << 16;
const tables = () => ({
  __note: [[1]],
  weapon: [
    ['id', 'atk', 'price'],
    [1, 5, 0],
    [2, ';1', 0],
    [3, '7', ';x'],
    [4, ';9', 0],
  ],
  'weapon-keys': { id: 0, atk: 1, price: 2 },
  weapon_F: {
    '1_2': { double: [3, 2, [101, 'weapon', 1, 0, 1, 0]], FMa: [1, 'double', 'VARa'] },
    '2_2': { __old: 3, FMa: [101, 'weapon', 1, 0, 2, 0] },
    '3_2': { FMa: [105, 'weapon', 1, 2, 0, 1] },
    '4_2': { kept: 4 },
  },
  _F: { area: { FMa: [3, 'VARa', 'VARb', 'C'] } },
  player_C: [['hp', 'mp'], [10, 20], [11]],
  'player_C-keys': { hp: 0, mp: 1 },
});

beforeEach(() => {
  CE.Pre(tables(), { [HUNDRED]: (...values: unknown[]) => values.join('+') } as never);
});

it.each<[unknown, Expression]>([
  [0, [1]],
  [8, [1, 1, [101, 'weapon', 3, 0, 1, 0]]],
  [5, [2, 10, 3, 2]],
  [24, [3, 2, 3, 4]],
  [9e9, [4]],
  [2, [4, 7, 2, 5]],
  [7, [5, 7, 2]],
  [7, [6, 7, 2]],
  [-9e9, [7]],
  [0, [8, 0]],
  [1, [9, 0]],
  [0, [10, 0]],
  [3, [11, 9]],
  [1, [12, 0]],
  [0, [13, 1]],
  [0, [12, [13, 0]]],
  [9e9, [4, [32, 1, 0]]],
  [2, [14, 100]],
  [4, [15, -4]],
  [3, [16, 2.5]],
  [2, [17, 2.9]],
  [3, [18, 2.1]],
  [2.5, [32, 5, 2]],
  [25, [33, 5, 2]],
  [9, [35, 9, 0]],
  [5, [101, 'weapon', 1, 1, 0, 1]],
  [13, [105, 'weapon', 1, 2, 0, 1]],
  ['1+2', [HUNDRED, 1, 2]],
  [undefined, [40, 1]],
  [undefined, [1 << 16, 1]],
  [0, [1, 'constructor']],
])('returns %s for %j', (result, expression) => {
  expect(CE.E(expression, CE.p)).toBe(result);
});

it('resolves and computes cells without mixing up the variables of nested formulas', () => {
  expect(CE.G('weapon', 2, 1)).toBe(5);
  expect([CE.G('weapon', 3, 2), CE.G('weapon', 4, 1)]).toEqual([';x', ';9']);
  expect(CE.L('area', 3, 4)).toBe(24);
  expect(CE.F('weapon_F', '4_2')).toBeUndefined();
  CE.R('weapon', 2);
  // The column was computed from top to bottom: the formula in row 2 already reads the new value of row 1.
  expect([1, 2, 3].map((row) => CE.G('weapon', row, 2))).toEqual([13, 13, 13]);
  CE.s('weapon', 1, { atk: 100, price: 0 });
  CE.S('weapon', 2, 1, 1);
  expect(CE.G('weapon', 2, 2, true)).toBe(0);
  CE.p.double = 'own';
  expect(CE.Ls2(() => CE.G('weapon', 2, 2, true))).toBe(203);
  expect([CE.p.double, CE.Z?.L]).toEqual(['own', false]);
  expect(() => CE.Ls2(() => CE.E([3, 1], null as never) && JSON.parse('{'))).toThrow();
  expect(CE.Z?.L).toBe(false);
});

it('passes the operands to functions of the game, with the function table as `this`', () => {
  const functions = {
    [HUNDRED]: (...values: unknown[]) => values,
    [HUNDRED + (1 << 16)](this: object) {
      return this;
    },
  };
  CE.Pre({}, functions as never);
  expect(CE.E([HUNDRED, 2, 'absent', [1, 2, 3]], CE.p)).toEqual([2, '', 5]);
  expect(CE.E([HUNDRED + (1 << 16)], CE.p)).toBe(functions);
});

it('keeps the tables of earlier files when another file is loaded', () => {
  CE.S('player_C', 1, 0, 99);
  const before = { player_C: [[], [50, 50]], 'player_C-keys': { hp: 0, mp: 1 } };
  // For a table "pets", the engine adds an object named "petsZ". It must not replace this real table of the same name.
  CE.Pre({ petsZ: [[5]] });
  const second = {
    pets: [[1]],
    pets_C: [['hp'], [1]],
    'pets_C-keys': { hp: 0 },
    pets_F: { all: { FMa: [1, 'VARa', 1] } },
  };
  CE.Pre(second, undefined, { ...before, pets_C: [[], [7]], 'pets_C-keys': { hp: 0 } });
  expect([CE.F('pets_F', 'all', 1), CE.L('area', 3, 4), CE.G('weapon', 3, 2, true)]).toEqual([2, 24, 13]);
  expect(CE.G('petsZ', 0, 0)).toBe(5);
  expect([CE.G('player_C', 1, 0), CE.G('pets_C', 1, 0), Object.keys(CE.co)]).toEqual([
    99,
    7,
    ['player_C', 'player_C-keys', 'pets_C', 'pets_C-keys'],
  ]);
});

it('saves the tables that change during play, and restores their cells by column name', () => {
  let text = '';
  let writes = 0;
  storage.use({
    getItem: () => text,
    setItem: (_key, value) => {
      text = value;
      writes += 1;
    },
    removeItem: () => {},
  });
  frame.drawing = false;
  SavedTables.loadCrossTables({ name: 'tester' });
  CE.S('player_C', 1, 0, 99, 98);
  SavedTables.saveCrossTables();
  SavedTables.saveCrossTables();
  frame.render();
  expect(writes).toBe(1);
  const later = {
    ...tables(),
    player_C: [
      ['mp', 'xp', 'hp'],
      [1, 2, 3],
    ],
    'player_C-keys': { mp: 0, xp: 1, hp: 2 },
  };
  CE.Pre(later, undefined, SavedTables.loadCrossTables({ name: 'tester' }));
  expect(CE.p.player_C).toEqual([
    ['mp', 'xp', 'hp'],
    [98, 2, 99],
    [undefined, undefined, 11],
  ]);
});
