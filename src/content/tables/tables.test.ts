import { describe, expect, it } from 'vitest';
import { designTables, metaTables } from './index';

type Rows = readonly Record<string, unknown>[];

const sums = (rows: Rows, columns: string) =>
  columns.split(' ').map((column) => rows.reduce((total, row) => total + Number(row[column]), 0));

/** Sum of the numbers in texts such as "[2,4]". */
const sumOfPairs = (rows: Rows, column: string) =>
  rows
    .flatMap((row) => String(row[column]).match(/\d+/g) ?? [])
    .reduce((total, number) => total + Number(number), 0);

const isInOrder = (rows: Rows) => rows.every((row, id) => (row.id ?? row.in) === id);

describe('design tables', () => {
  const tables = designTables();

  // The totals were taken from the design documents, apart from this code.
  it.each([
    ['drama_temp', 34, 'id rid gr fin way', [561, 990371, 29, 29, 29]],
    [
      'role_temp',
      29,
      'level rid hp atk ty eff ready_time atk_time muc_id',
      [210, 42210, 204919, 44334, 42, 168182, 14500, 22811, 1401106],
    ],
    ['war_temp', 32, 'id rid rhp', [496, 1240496, 269]],
    ['tower_temp', 31, 'id rid bg', [465, 1800465, 33]],
    ['buy_near_temp', 31, 'id max price', [465, 95966846, 67800]],
  ] as const)('%s is complete', (name, count, columns, totals) => {
    const rows: Rows = tables[name];
    expect(rows).toHaveLength(count);
    expect(isInOrder(rows)).toBe(true);
    expect(Object.values(rows[0]).every((value) => value === 0)).toBe(true);
    expect(sums(rows, columns)).toEqual(totals);
  });

  it('keeps the enemies at the finish within the soldier table', () => {
    const levels: Rows = tables.drama_temp;
    expect(['fl', 'bl', 'enum'].map((column) => sumOfPairs(levels, column))).toEqual([529, 470, 278]);
    for (const { fl, bl } of levels.slice(1)) {
      for (const range of [fl, bl]) {
        const [first, last] = JSON.parse(String(range));
        expect(first).toBeGreaterThan(0);
        expect(last).toBeGreaterThanOrEqual(first);
        expect(last).toBeLessThanOrEqual(14);
      }
    }
  });
});

describe('meta tables', () => {
  const tables = metaTables();

  it('has every row', () => {
    expect(Object.keys(tables.total_type)).toHaveLength(39);
    expect([tables.version, tables.total_type.gold, tables.total_type.cell_date]).toEqual([
      20260428,
      300,
      '[]',
    ]);
    const lists = Object.entries<unknown>(tables).filter((entry): entry is [string, Rows] =>
      Array.isArray(entry[1]),
    );
    expect(lists.map(([name, rows]) => [name, rows.length])).toEqual([
      ['item_lib', 37],
      ['user_item_box', 351],
      ['task_lib', 30],
      ['user_task_box', 147],
      ['user_equip_box', 1],
      ['grow_weapon', 13],
      ['grow_armor', 13],
      ['grow_cloak', 13],
    ]);
    for (const [, rows] of lists) expect(isInOrder(rows)).toBe(true);
    expect(sums(tables.task_lib, 'ty sid pid prt eid pq')).toEqual([103, 53, 257, 77220, 71, 12007]);
    expect(sums(tables.grow_cloak, 'out')).toEqual([618]);
  });

  it('ties each skin that videos buy to its chip item', () => {
    const skins = tables.item_lib.filter((item) => item.pt === 'video_chip=1');
    expect(skins.map((skin) => skin.id)).toEqual([4, 6, 8, 9, 10, 12, 13, 14]);
    for (const skin of skins) expect(tables.item_lib[skin.cid]).toMatchObject({ ty: 2, mid: skin.id });
    expect(tables.item_lib[9]).toMatchObject({
      ml: 1009,
      ic: 'Player9',
      shs: 0.8,
      ty: 1,
      sid: 1,
      ct: 1,
      mx: 1,
    });
  });
});
