import type { PlayerCache } from '../save/player-cache';
import type { PlayerTables } from '../save/player-tables';
import { toNumber, type Values } from '../save/stored-values';

/** Word that begins a condition on another condition's record: "watch==2:sd>=1" is met once condition 2 has fired. */
const RECORD_KIND = 'watch';
/** Types (`ty`) of the conditions that can fire. */
const FIRING = [1, 2];

/** Conditions on the player's values. Each fires once, when it is first met. This game's tables define none. */
export class ConditionWatch {
  static _C: typeof PlayerCache;
  static item_json: PlayerTables;
  static watch_lib: Values[] = [];
  static user_watch_box: Values[] = [];

  static load(tables: PlayerTables, cache = ConditionWatch._C): void {
    ConditionWatch._C = cache;
    ConditionWatch.item_json = tables;
    ConditionWatch.watch_lib = tables.watch_lib ?? [];
    ConditionWatch.user_watch_box = tables.user_watch_box ?? [];
  }

  static getDef(index: number): Values | undefined {
    return ConditionWatch.watch_lib[index];
  }

  static getRecord(index: number): Values | undefined {
    return ConditionWatch.user_watch_box[index];
  }

  static setRecordField(index: number, field: string, value: unknown): void {
    const record = ConditionWatch.getRecord(index);
    if (!record) return;
    record[field] = value;
    ConditionWatch._C.requestSave();
  }

  /** Whether the condition in a row of `watch_lib` is met; an empty condition always is. */
  static holds(index: number): boolean {
    const condition = ConditionWatch.getDef(index)?.cond;
    return !condition || ConditionWatch.evalCondition(String(condition));
  }

  /** Evaluates a condition such as "gold>=500" or "grade==3" on the player's values. */
  static evalCondition(text: string): boolean {
    const [, kind, index, rest] = /^([^=:]+)==(\d+):(.*)$/.exec(text) ?? [null, null, null, text];
    if (kind && kind !== RECORD_KIND) return false;
    const operator = ['==', '>='].find((each) => rest.includes(each));
    if (!operator) return false;
    const [key, bound] = rest.split(operator);
    const value = toNumber(
      kind ? ConditionWatch.getRecord(Number(index))?.[key] : ConditionWatch._C.get(key),
    );
    return operator === '==' ? value === Number(bound) : value >= Number(bound);
  }

  /** Calls `fired` with each row whose condition is met for the first time. */
  static checkAll(fired: (row: Values) => void): void {
    for (let i = 1; i < ConditionWatch.watch_lib.length; i++) {
      const [row, record] = [ConditionWatch.watch_lib[i], ConditionWatch.getRecord(i)];
      if (!record) return;
      if (!FIRING.includes(Number(row.ty)) || toNumber(record.sd) !== 0 || !ConditionWatch.holds(i)) continue;
      ConditionWatch.setRecordField(i, 'sd', 1);
      fired(row);
    }
  }
}
