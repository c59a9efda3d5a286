import type { PlayerCache } from '../save/player-cache';
import type { PlayerTables } from '../save/player-tables';
import type { Values } from '../save/stored-values';
import { EquipRecord, type PropEntry } from './equip-record';
import {
  collectSpecs,
  drawProps,
  evaluateSpec,
  type Formula,
  type Growth,
  lookUp,
  mainIndex,
  type SpecSource,
} from './prop-specs';

/** Columns of the item table with the rules for base properties (`f1`) and special properties (`f2`). */
const COLUMNS = ['f1', 'f2'] as const;

/** The player's equipment, with its properties and levels. This game has none. */
export class EquipBox {
  static _C: typeof PlayerCache;
  static item_json: PlayerTables;
  static user_equip_box: EquipRecord[] = [];
  static formulas: readonly Formula[] = [];
  static autoSave = true;

  static load(tables: PlayerTables, cache = EquipBox._C): void {
    EquipBox._C = cache;
    EquipBox.item_json = tables;
    EquipBox.user_equip_box = (tables.user_equip_box ?? []) as unknown as EquipRecord[];
  }

  /**
   * Sets the functions that rules call by their `name`: "js:grow" calls "grow". Define them in an object literal and
   * pass its `Object.values`: the build doesn't shorten these names.
   */
  static setFormulas(formulas: readonly Formula[]): void {
    EquipBox.formulas = formulas;
  }

  static getEquip(id: number): EquipRecord | null {
    return EquipBox.user_equip_box.find((record) => record.id === id) ?? null;
  }

  static nextId(): number {
    return Math.max(-1, ...EquipBox.user_equip_box.map(({ id }) => id)) + 1;
  }

  /** Creates a piece of equipment without adding it to the player's equipment. */
  static createEquip(iid: number, bp: PropEntry[] = [], sp: PropEntry[] = [], lv = 0, st = 0): EquipRecord {
    return new EquipRecord(-1, iid, bp, sp, lv, st);
  }

  static addEquip(record: EquipRecord): number {
    record.id = EquipBox.nextId();
    EquipBox.user_equip_box.push(record.copy());
    EquipBox.save();
    return record.id;
  }

  /** Removes a piece of equipment. The record with id 0 is a placeholder and always stays. */
  static removeEquip(id: number): boolean {
    const index = EquipBox.user_equip_box.findIndex((record) => record.id === id);
    if (index < 0 || id === 0) return false;
    EquipBox.user_equip_box.splice(index, 1);
    EquipBox.save();
    return true;
  }

  static setState(id: number, st: number, save = false): void {
    const record = EquipBox.getEquip(id);
    if (!record) return;
    record.st = st;
    if (save) EquipBox.save();
  }

  /** Raises the level of a piece of equipment and updates the value of its main property. */
  static levelUp(id: number, n = 1): void {
    const record = EquipBox.getEquip(id);
    if (!record) return;
    record.lv += n;
    const spec = EquipBox.firstMain(EquipBox.getPropSpecs(record.iid, 0));
    const entry = spec && EquipBox.getEquipProps(id, 0).find(({ k }) => k === spec.k);
    if (!entry) return;
    // If the rule gives no value for the new level, the old one stays.
    entry.v = EquipBox.propValue(record.iid, spec, record.lv).v ?? entry.v;
    EquipBox.save();
  }

  /** Rules for an item's properties; `kind` is 0 for base, 1 for special properties. */
  static getPropSpecs(itemId: number, kind: 0 | 1): PropEntry[] {
    return collectSpecs(sourceOf(kind), itemId);
  }

  static propValue(_itemId: number, spec: PropEntry, level: number): PropEntry {
    return evaluateSpec(sourceOf(0), spec, level);
  }

  static lookupFormula(
    _itemId: number,
    _spec: PropEntry,
    formula: string,
    level: number,
  ): number | undefined {
    return lookUp(sourceOf(0), formula, level);
  }

  static firstMain(list: readonly PropEntry[]): PropEntry | undefined {
    return list.find(({ main }) => main);
  }

  static getEquipProps(id: number, kind: 0 | 1): PropEntry[] {
    const record = EquipBox.getEquip(id);
    const list: unknown = kind === 0 ? record?.bp : record?.sp;
    return Array.isArray(list) ? list : [];
  }

  /** Adds random properties, `count` in total, to the lists `bp` (base) and `sp` (special). */
  static rollProps(
    bp: PropEntry[],
    sp: PropEntry[],
    _itemId: number,
    level: number,
    count: number,
    baseSpecs: readonly PropEntry[],
    baseMain: number,
    specialSpecs: readonly PropEntry[],
    specialMain: number,
  ): void {
    drawProps(sourceOf(0), level, count, [
      { specs: baseSpecs, main: baseMain, out: bp },
      { specs: specialSpecs, main: specialMain, out: sp },
    ]);
  }

  /** Creates equipment with the item's main properties, and random ones up to the total in the item table. */
  static makeEquip(itemId: number, level: number): EquipRecord {
    const specs = [EquipBox.getPropSpecs(itemId, 0), EquipBox.getPropSpecs(itemId, 1)];
    const mains = specs.map(mainIndex);
    const [bp, sp] = specs.map((list, i) =>
      mains[i] < 0 ? [] : [EquipBox.propValue(itemId, list[mains[i]], level)],
    );
    const room = Number(EquipBox._C._ItemBox.getItemByID(itemId)?.f3 ?? 0) - bp.length - sp.length;
    EquipBox.rollProps(bp, sp, itemId, level, room, specs[0], mains[0], specs[1], mains[1]);
    return EquipBox.createEquip(itemId, bp, sp, level);
  }

  /** Replaces all but the main properties by new random ones. */
  static rerollEquip(id: number): void {
    const record = EquipBox.getEquip(id);
    if (!record) return;
    const lists = [EquipBox.getEquipProps(id, 0), EquipBox.getEquipProps(id, 1)];
    const [bp, sp] = lists.map((list) => list.filter(({ main }) => main));
    const count = lists[0].length + lists[1].length - bp.length - sp.length;
    const [base, special] = [EquipBox.getPropSpecs(record.iid, 0), EquipBox.getPropSpecs(record.iid, 1)];
    EquipBox.rollProps(
      bp,
      sp,
      record.iid,
      record.lv,
      count,
      base,
      mainIndex(base),
      special,
      mainIndex(special),
    );
    Object.assign(record, { bp, sp });
    EquipBox.save();
  }

  /** Value of an item's main property at a level. */
  mainValueAt(itemId: number, level: number): number | undefined {
    const spec = EquipBox.firstMain(EquipBox.getPropSpecs(itemId, 0));
    return spec && EquipBox.propValue(itemId, spec, level).v;
  }

  private static save(): void {
    if (EquipBox.autoSave) EquipBox._C.requestSave();
  }
}

function sourceOf(kind: 0 | 1): SpecSource {
  return {
    specsOf: (itemId) => readSpecs(EquipBox._C._ItemBox.getItemByID(itemId)?.[COLUMNS[kind]]),
    growth: (table) => (EquipBox.item_json as unknown as Values)[table] as Growth | undefined,
    formulas: EquipBox.formulas,
  };
}

function readSpecs(text: string | undefined): Partial<PropEntry>[] {
  const specs: unknown = text ? JSON.parse(text) : [];
  return Array.isArray(specs) ? specs : [];
}
