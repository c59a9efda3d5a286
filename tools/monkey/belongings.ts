import type { Page } from 'playwright-core';

/** Everything that a player has won or paid for, as it is saved. */
export interface Belongings {
  /** Current level of each mode. */
  home: number;
  war: number;
  tower: number;
  /** Includes gold that the game still owes the player. */
  gold: number;
  diamonds: number;
  /** Skins, plus the videos already watched for further ones. */
  items: number;
  /** Soldiers on the merge board and waiting for a place there, converted to soldiers of the first merge level. */
  army: number;
}

/** Converts soldiers to the first merge level: two of them merge into one of the next level. */
export const armyOf = (models: readonly number[]): number =>
  models.reduce((sum, model) => sum + 2 ** ((model % 1000) - 1), 0);

interface StoredRecord {
  total_type: Record<string, unknown>;
  user_item_box: { num: number }[];
}

/** Reads the saved game. Throws if it is damaged. */
export async function readSave(page: Page): Promise<Belongings> {
  const { values, board, items } = await page.evaluate(() => {
    const { total_type, user_item_box } = W.Cache.readStored() as unknown as StoredRecord;
    const soldiers = JSON.parse(String(total_type.cell_date)) as { index: number; rid: number }[];
    for (const { index, rid } of soldiers) {
      if (!Number.isInteger(index) || index > 14 || !W.LM.Res(rid))
        throw new Error(`The save has an invalid soldier: dock ${index}, id ${rid}`);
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

/**
 * Describes what a restart has taken from the player or given him twice; null if nothing. `hadLoot` is true if a level
 * had paid money that wasn't saved yet when `before` was read. It may have been saved since, so more money is no fault
 * then.
 */
export function findChange(before: Belongings, after: Belongings, hadLoot: boolean): string | null {
  const isPaid = (key: string) => !hadLoot && (key === 'gold' || key === 'diamonds');
  const keys = Object.keys(before) as (keyof Belongings)[];
  const changed = keys.find((key) => after[key] < before[key] || (isPaid(key) && after[key] > before[key]));
  return changed ? `${changed}: ${before[changed]} before the reload, ${after[changed]} after it` : null;
}
