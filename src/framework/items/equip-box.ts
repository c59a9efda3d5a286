import type { PlayerCache } from '../save/player-cache';
import type { PlayerTables } from '../save/player-tables';
import type { Values } from '../save/stored-values';

/** The player's equipment. The game hands none out: it only travels with the save. */
export class EquipBox {
  static _C: typeof PlayerCache;
  static user_equip_box: Values[] = [];

  static load(tables: PlayerTables, cache: typeof PlayerCache): void {
    EquipBox._C = cache;
    EquipBox.user_equip_box = tables.user_equip_box ?? [];
  }
}
