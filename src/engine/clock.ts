type Callback = () => void;

interface Timer {
  owner: object;
  fn: Callback;
  /** Epoch milliseconds of the next call; -Infinity means every frame. */
  due: number;
  /** Milliseconds between calls; negative for a timer that runs once. */
  interval: number;
  order: number;
  cleared: boolean;
}

const ONCE = -1;
/** Upper limit of `delta`, in milliseconds, so that moving objects don't jump ahead after a stall. */
const LONGEST_FRAME = 100;

/** Engine time and timers, in milliseconds. A callback may add, clear and restart timers, including its own. */
export class Clock {
  /** Epoch time at the start of the frame; never goes back. */
  now = Date.now();
  /** Time since the last frame, without the time for which the page was hidden. */
  delta = 0;
  /** Number of the current frame, from 1 on; 0 before the first. */
  frame = 0;
  /** Not a real time scale: 0 turns collisions off, and other values have no effect. */
  scale = 1;
  /** Epoch time for calendar dates. Jumps when the player changes the device's clock. Tests replace this function. */
  date: () => number = () => Date.now();
  /** Epoch time at the moment of the call; like `now`, it never goes back. Tests replace this function. */
  wallClock: () => number = () => this.steadyTime();

  private timers: Timer[] = [];
  private readonly due: Timer[] = [];
  private readonly queue: Timer[] = [];
  private registered = 0;
  private hiddenSince = -1;
  private hiddenTime = 0;
  /** `setBack`: total time by which the device's clock was set back. `latest`: last result of `steadyTime`. */
  private setBack = 0;
  private latest = 0;

  /** Starts a frame. Time for which the page was hidden counts in `now`, but not in `delta`. */
  begin(): void {
    const time = this.wallClock();
    const passed = Math.max(0, time - this.now - this.hiddenTime);
    this.delta = this.frame === 0 ? 0 : Math.min(passed, LONGEST_FRAME);
    this.hiddenTime = 0;
    this.now = time;
    this.frame += 1;
  }

  pageHidden(): void {
    if (this.hiddenSince < 0) this.hiddenSince = this.wallClock();
  }

  pageShown(): void {
    if (this.hiddenSince < 0) return;
    this.hiddenTime += this.wallClock() - Math.max(this.hiddenSince, this.now);
    this.hiddenSince = -1;
  }

  /** Runs the timers that are due, the earliest first; at equal times in order of registration. */
  runTimers(): void {
    const due = this.due;
    due.length = 0;
    let kept = 0;
    for (const timer of this.timers) {
      if (timer.cleared) continue;
      this.timers[kept++] = timer;
      if (timer.due <= this.now) insertByTime(due, timer);
    }
    this.timers.length = kept;
    for (let i = 0; i < due.length; i++) {
      const timer = due[i];
      if (timer.cleared) continue;
      if (timer.interval === ONCE) timer.cleared = true;
      else if (timer.interval > 0) {
        const next = timer.due + timer.interval;
        timer.due = next > this.now ? next : this.now + timer.interval;
      }
      guarded(timer.fn, timer.owner);
    }
  }

  /** Runs the calls that `later` has put off, including those that are added meanwhile. */
  runLater(): void {
    for (let i = 0; i < this.queue.length; i++) {
      const entry = this.queue[i];
      if (entry.cleared) continue;
      entry.cleared = true;
      guarded(entry.fn, entry.owner);
    }
    this.queue.length = 0;
  }

  everyFrame(owner: object, fn: Callback): void {
    this.add(owner, fn, Number.NEGATIVE_INFINITY, 0);
  }

  /** Calls a function at intervals, but at most once per frame. */
  every(ms: number, owner: object, fn: Callback): void {
    const interval = Math.max(1, ms);
    this.add(owner, fn, this.now + interval, interval);
  }

  /** Calls a function once, after a delay. Clears the owner's earlier timers of this function unless `keepEarlier`. */
  once(ms: number, owner: object, fn: Callback, keepEarlier = false): void {
    this.add(owner, fn, this.now + Math.max(0, ms), ONCE, keepEarlier);
  }

  nextFrame(owner: object, fn: Callback): void {
    this.add(owner, fn, Number.NEGATIVE_INFINITY, ONCE);
  }

  /** Calls a function two frames later, as the graphics chip may still be drawing when the next frame begins. */
  whenDrawn(owner: object, fn: Callback): void {
    this.nextFrame(owner, () => this.nextFrame(owner, fn));
  }

  /** Calls a function at the end of this frame's update, before drawing. */
  later(owner: object, fn: Callback): void {
    if (this.queue.some((entry) => !entry.cleared && entry.owner === owner && entry.fn === fn)) return;
    this.queue.push({ owner, fn, due: 0, interval: ONCE, order: 0, cleared: false });
  }

  clear(owner: object, fn: Callback): void {
    for (const timer of this.timers) if (timer.owner === owner && timer.fn === fn) timer.cleared = true;
    for (const entry of this.queue) if (entry.owner === owner && entry.fn === fn) entry.cleared = true;
  }

  clearAll(owner: object): void {
    for (const timer of this.timers) if (timer.owner === owner) timer.cleared = true;
    for (const entry of this.queue) if (entry.owner === owner) entry.cleared = true;
  }

  /** Number of active timers, to find those that a closed screen or level has left behind. */
  get pending(): number {
    return this.timers.filter((timer) => !timer.cleared).length;
  }

  /** Time of the device's clock. When the clock is set back, time continues from the last value. */
  private steadyTime(): number {
    const time = this.date() + this.setBack;
    if (time < this.latest) this.setBack += this.latest - time;
    else this.latest = time;
    return this.latest;
  }

  private add(owner: object, fn: Callback, due: number, interval: number, keepEarlier = false): void {
    if (!keepEarlier) {
      for (const timer of this.timers) if (timer.owner === owner && timer.fn === fn) timer.cleared = true;
    }
    this.timers.push({ owner, fn, due, interval, order: this.registered++, cleared: false });
  }
}

function insertByTime(list: Timer[], timer: Timer): void {
  let at = list.length;
  while (at > 0 && isAfter(list[at - 1], timer)) at--;
  list.splice(at, 0, timer);
}

function isAfter(a: Timer, b: Timer): boolean {
  return a.due > b.due || (a.due === b.due && a.order > b.order);
}

/** Calls a function. Its error is thrown again a moment later, so that the callbacks after this one still run. */
export function guarded(fn: Callback, owner: object): void {
  try {
    fn.call(owner);
  } catch (error) {
    throwLater(error);
  }
}

export function throwLater(error: unknown): void {
  queueMicrotask(() => {
    throw error;
  });
}
