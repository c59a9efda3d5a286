import type { Page } from 'playwright-core';

/** All that a player has won or paid for, as the next start would find it. */
export interface Belongings {
  /** Numbers of the levels. */
  home: number;
  war: number;
  tower: number;
  /** With what is owed to him. */
  gold: number;
  diamonds: number;
  /** Skins, and the parts of them that videos have paid. */
  items: number;
  /** The merge board and who waits for it, in soldiers of the first merge level. */
  army: number;
}

/** Two soldiers make one of the next merge level. */
export const armyOf = (models: readonly number[]): number =>
  models.reduce((sum, model) => sum + 2 ** ((model % 1000) - 1), 0);

interface StoredRecord {
  total_type: Record<string, unknown>;
  user_item_box: { num: number }[];
}

/** Throws when the save can't be read. */
export async function readSave(page: Page): Promise<Belongings> {
  const { values, board, items } = await page.evaluate(() => {
    const { total_type, user_item_box } = W.Cache.readStored() as unknown as StoredRecord;
    const soldiers = JSON.parse(String(total_type.cell_date)) as { index: number; rid: number }[];
    for (const { index, rid } of soldiers) {
      if (!Number.isInteger(index) || index > 14 || !W.LM.Res(rid))
        throw new Error(`on the board: ${index} ${rid}`);
    }
    return {
      values: total_type,
      board: soldiers.map(({ rid }) => rid),
      items: user_item_box.reduce((sum, { num }) => sum + num, 0),
    };
  });
  const read = (key: string) => Number(values[key] ?? 0);
  return {
    home: read('grade'),
    war: read('war_grade'),
    tower: read('tower_grade'),
    gold: read('gold') + read('owed_gold'),
    diamonds: read('diamond') + read('owed_diamond'),
    items,
    army: armyOf(board) + read('unused_role') + 2 * read('up_unused_role'),
  };
}

/** What a new start has taken from the player, or paid him once more. Loot of a level that was in play may be saved. */
export function findChange(before: Belongings, after: Belongings, hadLoot: boolean): string | null {
  const isPaid = (key: string) => !hadLoot && (key === 'gold' || key === 'diamonds');
  const keys = Object.keys(before) as (keyof Belongings)[];
  const changed = keys.find((key) => after[key] < before[key] || (isPaid(key) && after[key] > before[key]));
  return changed ? `${changed}: ${before[changed]} before the start, ${after[changed]} after it` : null;
}
