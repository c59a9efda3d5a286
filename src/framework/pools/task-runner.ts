import { clock, throwLater } from '../../engine';

type Method = (...args: never[]) => unknown;

/** A small job that is put off. */
export class MemTask {
  readonly params: unknown[];

  constructor(
    /** Its place in the runner's list. */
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

/** How long jobs may go on in a frame: 50 ms from the first of them, or 33 ms from the frame's start. */
export enum TaskMode {
  BUDGET_50 = 0,
  BUDGET_33 = 1,
}

/** Runs jobs one after another at the end of the update, as many in a frame as fit. */
export class MemTaskRunner {
  readonly tasks: MemTask[] = [];
  /** Of the job whose turn it is. */
  cursor = 0;
  halted = false;
  /** The frame of the last job, and when the first one of that frame began. */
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

  /** Takes the jobs over: the given list is empty afterwards. */
  enqueueAll(list: MemTask[]): void {
    for (const task of list.splice(0)) {
      task.id = this.tasks.length;
      this.tasks.push(task);
    }
  }

  /** Starts the runner, once all jobs are there, and carries it on after each. */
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

  /** No further job runs, and the end is not told. */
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

  /** A job that fails costs only itself. */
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
