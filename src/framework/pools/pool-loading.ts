import { loader } from '../../engine';
import { groupSteps } from '../resources/group-steps';
import { LoadFacade } from '../resources/load-facade';
import { BASE_GROUP } from '../resources/resource-lookups';
import { ResourceRegistry } from '../resources/resource-registry';
import type { InstancePool } from './instance-pool';
import { PoolLoad } from './pool-keys';
import { PoolStore } from './pool-store';
import { MemTask, MemTaskRunner, TaskMode } from './task-runner';

/** A `startDelay` of up to this many ms is ignored. */
const LEAST_DELAY = 10;
/** For each type of load, the pool option with the number of objects to create. */
const COUNTS = { [PoolLoad.SHOW_NOW]: 'snc', [PoolLoad.SPREAD]: 'fnc', [PoolLoad.IDLE]: 'bnc' } as const;

/** Loads files and creates pooled objects before they are needed. */
export class PoolLoading extends PoolStore {
  /** Number of files loaded in parallel. */
  static loadLimit = 5;
  /** Milliseconds to wait before loading files, and again before making objects from them. */
  static startDelay = 0;
  static readonly runners = new Set<MemTaskRunner>();
  /** Extra tasks that the next load of type `SPREAD` or `IDLE` runs at its end. */
  static readonly spreadTasks: MemTask[] = [];
  static readonly idleTasks: MemTask[] = [];

  static setStartDelay(ms: number): void {
    this.startDelay = ms;
  }

  /**
   * Fills the empty registered pools, then runs the callback. With `SHOW_NOW`, loaded files and no delay, all this
   * happens before the function returns.
   */
  static loadPrefabs(type: PoolLoad, caller: object | null, callback: () => void): void {
    const count = COUNTS[type];
    const empty = this.all().filter((pool) => pool[count] > 0 && !pool.iL());
    const missing = missingFiles(empty);
    const make = () => {
      const still = empty.filter((pool) => !pool.iL());
      if (type !== PoolLoad.SHOW_NOW) {
        this.spread(type, still, caller, callback);
        return;
      }
      for (const pool of still) pool.prefill(pool.snc);
      callback.call(caller);
    };
    const load = () => {
      if (missing.length > 0) loader.parallel = type === PoolLoad.IDLE ? 1 : this.loadLimit;
      loader.load(missing, () => {
        loader.parallel = this.loadLimit;
        this.afterDelay(make);
      });
    };
    const groups = new Set(empty.map(({ spec }) => ResourceRegistry.entry(spec.id)?.si ?? -1));
    this.afterDelay(() => ResourceRegistry.loadGroups([...groups], { b: 1, fcb: load }));
  }

  /**
   * Loads the files that empty pools in `pools[0]` still need, then fills these pools. If no file is missing, only runs
   * the callback: the pools then create objects on request.
   */
  static preloadMain(callback: () => void): void {
    const empty = [...this.pools[0].values()].filter(
      (pool) => !pool.iL() && Math.max(pool.snc, pool.fnc, pool.bnc) > 0,
    );
    const missing = missingFiles(empty);
    if (missing.length === 0) callback();
    else {
      loader.load(missing, () => {
        for (const pool of empty) if (!pool.iL()) pool.prefill(pool.snc);
        callback();
      });
    }
  }

  /** Adds a task that the next load of this type runs after making its objects. */
  static queueTask(
    type: PoolLoad,
    caller: object | null,
    fn: (...args: never[]) => unknown,
    ...params: unknown[]
  ): void {
    this.queueTasks(type, [new MemTask(0, caller, fn, ...params)]);
  }
  static queueTasks(type: PoolLoad, tasks: readonly MemTask[]): void {
    const queue = type === PoolLoad.SPREAD ? this.spreadTasks : this.idleTasks;
    for (const task of tasks) {
      task.id = queue.length;
      queue.push(task);
    }
  }

  /** Stops creating objects for the pools. Files go on loading, as other code may wait for them. */
  static stopLoads(): void {
    for (const runner of this.runners) runner.halt();
    this.runners.clear();
  }

  private static spread(
    type: PoolLoad,
    pools: InstancePool[],
    caller: object | null,
    callback: () => void,
  ): void {
    const isSpread = type === PoolLoad.SPREAD;
    const ended = () => {
      this.runners.delete(runner);
      callback.call(caller);
    };
    const runner = new MemTaskRunner(null, ended, isSpread ? TaskMode.BUDGET_50 : TaskMode.BUDGET_33);
    this.runners.add(runner);
    for (const pool of pools) pool.schedule(runner, pool[COUNTS[type]]);
    runner.enqueueAll(isSpread ? this.spreadTasks : this.idleTasks);
    runner.runNext();
  }

  private static afterDelay(next: () => void): void {
    if (this.startDelay > LEAST_DELAY) void LoadFacade.delay(this.startDelay).then(next);
    else next();
  }
}

function missingFiles(pools: readonly InstancePool[]): string[] {
  const missing = new Set<string>();
  for (const { spec } of pools) {
    const path = ResourceRegistry.Res(spec.id);
    const isThere = ResourceRegistry.entry(spec.id)?.si === BASE_GROUP;
    if (path && !isThere && !loader.get(path)) missing.add(path);
  }
  return [...missing];
}

groupSteps.fillPools = (rows, done) => {
  for (const [[id], [snc], [li, frames]] of rows) {
    PoolLoading.setMenu({ id, sd: frames || -1 }, { snc, nc: li === 0, li });
  }
  if (rows.length > 0) PoolLoading.preloadMain(done);
  else done();
};
