import { clock } from '../../engine';
import { FrameMeter } from './frame-meter';

export type Next = () => void;

/** Does the work of a step, then has to call `next` once. `args` are the arguments stored in the step. */
// biome-ignore lint/suspicious/noExplicitAny: each step function names the types of its own arguments.
export type StepFunction = (next: Next, ...args: any[]) => void;

/** A step or a group of steps: `exe` starts it, `rev` resets it and returns it to its pool. */
export interface Runnable {
  uf: number;
  /** Callback for the end of the step, set when the step enters the queue of `StepRunner`. */
  _fcb: Next | null;
  exe(next: Next): void;
  rev(): void;
}

/** A single function call in a tree of steps. */
export class Step implements Runnable {
  func: StepFunction | null = null;
  args: unknown[] = [];
  caller: object | null = null;
  /** Priority among the steps that are spread over frames; higher runs earlier. */
  uf = 0;
  _fcb: Next | null = null;

  exe(next: Next): void {
    this.func?.call(this.caller, next, ...this.args);
  }

  rev(): void {
    this.func = null;
    this.caller = null;
    this.args.length = 0;
    this.uf = 0;
    this._fcb = null;
    StepRunner._tp.push(this);
  }
}

enum Kind {
  series,
  parallel,
  frameSpread,
}

/**
 * Runs asynchronous work as a tree of steps: one after another, all at once, or spread over frames. Empties the arrays
 * passed to it: don't use them for anything else.
 */
export class StepRunner implements Runnable {
  /** Pools of unused steps and groups. */
  static _tp: Step[] = [];
  static _lp: StepRunner[] = [];
  /** Steps that are spread over frames and haven't started yet. */
  static _fq: Runnable[] = [];

  arr: Runnable[] = [];
  uf = 0;
  _fcb: Next | null = null;
  private kind = Kind.series;

  /** Takes a step from the pool, or creates one. `priority` counts only in groups that are spread over frames. */
  static c(func: StepFunction, args?: unknown[] | null, caller: object | null = null, priority = 0): Step {
    const step = this._tp.shift() ?? new Step();
    step.func = func;
    step.args = args ?? [];
    step.caller = caller;
    step.uf = priority;
    return step;
  }

  /** Groups steps that run one after another. */
  static se(list: Runnable[]): StepRunner {
    return this.group(list, Kind.series);
  }

  /** Groups steps that start all at once. */
  static pa(list: Runnable[]): StepRunner {
    return this.group(list, Kind.parallel);
  }

  /** Groups steps that run by priority, spread over as many frames as they need. */
  static fse(list: Runnable[]): StepRunner {
    return this.group(list, Kind.frameSpread);
  }

  /** Runs the steps in the queue: at least one per frame, more until `FrameMeter.max_fd` ms after the frame's start. */
  static _loop(): void {
    if (this._fq.length === 0) return;
    const start = clock.wallClock() - FrameMeter._cost;
    this._fq.sort((a, b) => b.uf - a.uf);
    do {
      // Removed before it runs: a step that ends in a later frame, or throws, must not start again.
      const step = this._fq.shift()!;
      step.exe(step._fcb!);
    } while (this._fq.length > 0 && clock.wallClock() - start < FrameMeter.max_fd);
  }

  exe(next: Next): void {
    if (this.arr.length === 0) {
      next();
      return;
    }
    const end = () => {
      this.arr.length = 0;
      next();
    };
    if (this.kind === Kind.series) this.runFrom(0, end);
    else this.runAll(end);
  }

  rev(): void {
    this.arr.length = 0;
    this._fcb = null;
    StepRunner._lp.push(this);
  }

  private static group(list: Runnable[], kind: Kind): StepRunner {
    const group = this._lp.shift() ?? new StepRunner();
    group.arr = list;
    group.kind = kind;
    return group;
  }

  private runFrom(index: number, next: Next): void {
    const child = this.arr[index];
    child.exe(() => {
      child.rev();
      if (index + 1 < this.arr.length) this.runFrom(index + 1, next);
      else next();
    });
  }

  private runAll(next: Next): void {
    const children = [...this.arr];
    let running = children.length;
    const spread = this.kind === Kind.frameSpread;
    for (const child of children) {
      const ended = () => {
        child.rev();
        running -= 1;
        if (running > 0) return;
        // `next` runs later, once the function that ended the last step has returned.
        if (spread) clock.later(this, next);
        else next();
      };
      if (spread) {
        child._fcb = ended;
        StepRunner._fq.push(child);
      } else child.exe(ended);
    }
  }
}
