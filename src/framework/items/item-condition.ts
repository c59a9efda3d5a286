import type { PlayerCache } from '../save/player-cache';
import { toNumber } from '../save/stored-values';
import type { TaskRow } from '../tasks/task-rows';
import { TaskState } from '../tasks/task-state';
import { ItemConditionSet } from './item-condition-set';
import type { ItemRow } from './item-rows';
import {
  combineStates,
  foldStates,
  type ItemConditionState,
  ItemConditionType,
  pricePrefix,
  readTerm,
  splitPrice,
} from './price-text';

/** One condition of an item's price, evaluated with the player's current values. */
export class ItemCondition {
  static _C: typeof PlayerCache;
  static readonly combineState = combineStates;

  constructor(
    readonly state: ItemConditionState,
    readonly item: ItemRow,
    readonly price_type_key: string,
    readonly price: number,
    /** How much the player has of what the price asks for. */
    readonly user_has: number,
    /** Task that has to be finished, if the condition is a task. */
    readonly ref_data: TaskRow | null = null,
  ) {}

  static load(cache: typeof PlayerCache): void {
    ItemCondition._C = cache;
  }

  /** Evaluates one condition of a price; null if the player has no record of the item. */
  static evalTerm(item: ItemRow, text: string): ItemCondition | null {
    const cache = ItemCondition._C;
    const record = cache._ItemBox.getUserBoxItem(item);
    if (!record) return null;
    const { kind, key, price } = readTerm(text);
    const unlessOwned = (isMet: boolean) => (toNumber(record.num) >= item.mx ? 2 : isMet ? 1 : 0);
    const has = toNumber(cache.get(pricePrefix(key)));
    switch (kind) {
      case 'task': {
        const tasks = cache._TaskBox;
        const task = tasks.task_lib[price];
        if (!task) break;
        const isDone = tasks.getTaskState(task) === TaskState.Finished;
        const progress = tasks.getUserTaskByID(price)?.prc ?? 0;
        return new ItemCondition(unlessOwned(isDone), item, key, task.prt, progress, task);
      }
      case 'currency':
        return new ItemCondition(unlessOwned(price <= has), item, key, price, has);
      case 'always':
        return new ItemCondition(1, item, key, price, has);
      case 'chips': {
        const chips = toNumber(cache._ItemBox.getChipUserBoxItem(item)?.num);
        return new ItemCondition(unlessOwned(price <= chips), item, key, price, chips);
      }
      case 'init':
        return new ItemCondition(2, item, key, 0, 0);
    }
    return new ItemCondition(0, item, ItemConditionType.None, 0, 0);
  }

  /** Evaluates all conditions of an item's price. */
  static itemAllConditions(item: ItemRow): ItemConditionSet {
    const { terms, operators } = splitPrice(String(item.pt));
    const conditions = terms.flatMap((term) => ItemCondition.evalTerm(item, term) ?? []);
    const states = conditions.map((condition) => condition.state);
    return new ItemConditionSet(foldStates(states, operators), conditions);
  }
}
