import { clock, throwLater } from '../../engine';

type Method = (...args: never[]) => unknown;

/** A function call that is run later. */
export class MemTask {
  readonly params: unknown[];

  constructor(
    /** Index in the runner's list. */
    public id: number,
    readonly subject: object | null,
    readonly fn: Method,
    ...params: unknown[]
  ) {
    this.params = params;
  }

  perform(): void {
    this.fn.apply(this.subject, this.params as never[]);
  }
}

/** Time limit for tasks in a frame: 50 ms from the first task's start, or 33 ms from the frame's start. */
export enum TaskMode {
  BUDGET_50 = 0,
  BUDGET_33 = 1,
}

/** Runs tasks one after another at the end of the update, as many per frame as the time limit allows. */
export class MemTaskRunner {
  readonly tasks: MemTask[] = [];
  /** Index of the next task. */
  cursor = 0;
  halted = false;
  /** Time of the last frame in which tasks ran (`lastTime`), and the time when its first task began (`frameStart`). */
  private lastTime = 0;
  private frameStart = 0;

  constructor(
    private readonly host: object | null,
    private readonly onDone: () => void,
    private readonly budget = TaskMode.BUDGET_50,
  ) {}

  enqueue(subject: object | null, fn: Method, ...params: unknown[]): void {
    this.tasks.push(new MemTask(this.tasks.length, subject, fn, ...params));
  }

  /** Moves all tasks from the list to the runner. */
  enqueueAll(list: MemTask[]): void {
    for (const task of list.splice(0)) {
      task.id = this.tasks.length;
      this.tasks.push(task);
    }
  }

  /** Starts the runner, once all tasks are added. Then schedules each next task, and calls `onDone` after the last. */
  runNext(): void {
    if (this.halted) return;
    if (this.cursor >= this.tasks.length) {
      this.onDone.call(this.host);
      return;
    }
    if (clock.now !== this.lastTime) {
      this.lastTime = clock.now;
      this.frameStart = clock.wallClock();
    }
    clock.later(this, this.takeTurn);
  }

  /** Stops the runner: no further task runs, and `onDone` isn't called. */
  halt(): void {
    this.halted = true;
    clock.clearAll(this);
  }

  private takeTurn(): void {
    const time = clock.wallClock();
    const fits = this.budget === TaskMode.BUDGET_50 ? time - this.frameStart < 50 : time - clock.now < 33;
    if (fits) this.runOne();
    else clock.nextFrame(this, this.runOne);
  }

  /** Runs the next task. If it throws, the others still run. */
  private runOne(): void {
    try {
      this.tasks[this.cursor].perform();
    } catch (error) {
      throwLater(error);
    }
    this.cursor += 1;
    this.runNext();
  }
}
