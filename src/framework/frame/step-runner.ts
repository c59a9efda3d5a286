import { clock } from '../../engine';
import { FrameMeter } from './frame-meter';

export type Next = () => void;

/** A step's work: gets the continuation first, then the step's arguments, and calls the continuation once. */
// biome-ignore lint/suspicious/noExplicitAny: each step function names the types of its own arguments.
export type StepFunction = (next: Next, ...args: any[]) => void;

/** Step or group: `exe` starts it, `rev` empties it and puts it back into its pool. */
export interface Runnable {
  uf: number;
  /** Set only while it waits in the frame-spread queue. */
  _fcb: Next | null;
  exe(next: Next): void;
  rev(): void;
}

/** One call within a tree of steps. */
export class Step implements Runnable {
  func: StepFunction | null = null;
  args: unknown[] = [];
  caller: object | null = null;
  /** Priority in the frame-spread queue; larger runs earlier. */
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
 * Runs asynchronous work as trees of steps: one after another, all at once, or spread over frames. Lists and
 * argument lists belong to the runner from the moment they are given: it empties them.
 */
export class StepRunner implements Runnable {
  /** Free steps and free groups. */
  static _tp: Step[] = [];
  static _lp: StepRunner[] = [];
  /** Steps of all frame-spread groups that have not started. */
  static _fq: Runnable[] = [];

  arr: Runnable[] = [];
  uf = 0;
  _fcb: Next | null = null;
  private kind = Kind.series;

  /** A step. */
  static c(func: StepFunction, args?: unknown[] | null, caller: object | null = null, priority = 0): Step {
    const step = this._tp.shift() ?? new Step();
    step.func = func;
    step.args = args ?? [];
    step.caller = caller;
    step.uf = priority;
    return step;
  }

  /** One after another. */
  static se(list: Runnable[]): StepRunner {
    return this.group(list, Kind.series);
  }

  /** All at once. */
  static pa(list: Runnable[]): StepRunner {
    return this.group(list, Kind.parallel);
  }

  /** By priority, while the frame has time. */
  static fse(list: Runnable[]): StepRunner {
    return this.group(list, Kind.frameSpread);
  }

  /** Runs the frame-spread queue for this frame: one step always, more within the budget from the frame's start. */
  static _loop(): void {
    if (this._fq.length === 0) return;
    const start = clock.wallClock() - FrameMeter._cost;
    this._fq.sort((a, b) => b.uf - a.uf);
    do {
      // Taken out first: a step that ends in a later frame, or throws, is not started again.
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
        // A frame-spread group goes on outside of the frame pass, so that the last step can return first.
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
