import { describe, expect, it } from 'vitest';
import { resourcePath } from '../registry';
import { designTables, metaTables } from './index';

type Rows = readonly Record<string, unknown>[];

/** Checks that every row's index equals its id, as the game looks rows up by index. */
const isInOrder = (rows: Rows) => rows.every((row, id) => (row.id ?? row.in) === id);

/** Parses a string such as "[2,4]". */
const pair = (text: unknown): [number, number] => JSON.parse(String(text));

describe('design tables', () => {
  const tables = designTables();

  it.each(Object.entries<Rows>(tables))(
    '%s starts with an empty row, and the files of all others exist',
    (_, rows) => {
      expect(isInOrder(rows)).toBe(true);
      expect(Object.values(rows[0]).every((value) => value === 0)).toBe(true);
      for (const { rid } of rows.slice(1))
        if (rid !== undefined) expect(resourcePath(Number(rid))).toBeTruthy();
    },
  );

  it('has melee soldiers in front at the finish, and ranged ones behind', () => {
    const typeAt = (row: number) => tables.role_temp[row]?.ty;
    for (const { fl, bl } of tables.drama_temp.slice(1) as Rows) {
      const [front, back] = [pair(fl), pair(bl).map((row) => row + 14)];
      for (const [first, last] of [front, back]) expect(last).toBeGreaterThanOrEqual(first);
      expect([...front, ...back].map(typeAt)).toEqual([1, 1, 2, 2]);
    }
  });
});

describe('meta tables', () => {
  const tables = metaTables();

  it('has each row at the index of its id, and enough records for all items and tasks', () => {
    const lists = Object.entries<unknown>(tables).filter((entry): entry is [string, Rows] =>
      Array.isArray(entry[1]),
    );
    for (const [name, rows] of lists) expect([name, isInOrder(rows)]).toEqual([name, true]);
    expect(tables.user_item_box.length).toBeGreaterThanOrEqual(tables.item_lib.length);
    expect(tables.user_task_box.length).toBeGreaterThanOrEqual(tables.task_lib.length);
  });

  it('links each skin that is bought with videos to the item that counts them', () => {
    const skins = tables.item_lib.filter((item) => String(item.pt).startsWith('video_chip='));
    expect(skins.length).toBeGreaterThan(0);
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
