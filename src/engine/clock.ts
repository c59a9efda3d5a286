type Callback = () => void;

interface Timer {
  owner: object;
  fn: Callback;
  /** Epoch milliseconds; -Infinity is due in every frame. */
  due: number;
  /** Milliseconds between calls; below 0 the timer runs once. */
  interval: number;
  order: number;
  cleared: boolean;
}

const ONCE = -1;
/** A frame that took longer was a stall, as a hidden page is: nothing may leap ahead for it. */
const LONGEST_FRAME = 100;

/**
 * Engine time and all timers, in milliseconds. A callback may add, clear and restart timers, its own too. `Frame` drives
 * it: `begin`, `runTimers`, `runLater`.
 */
export class Clock {
  /** Never goes back; stamped at the start of the frame. */
  now = Date.now();
  /** Time since the last frame, without that while the page was hidden. */
  delta = 0;
  /** One more every frame, at least 1 in the first. */
  frame = 0;
  /** 0 stops collisions. */
  scale = 1;
  /** By the device's own clock, for dates: the player may set it. Tests replace it. */
  date: () => number = () => Date.now();
  /** The same time as `now` at the moment of the call. Tests replace it. */
  wallClock: () => number = () => this.steadyTime();

  private timers: Timer[] = [];
  private readonly due: Timer[] = [];
  private readonly queue: Timer[] = [];
  private registered = 0;
  private hiddenSince = -1;
  private hiddenTime = 0;
  /** What the device's time has been set back by, and the last answer of `steadyTime`. */
  private setBack = 0;
  private latest = 0;

  /** Starts a frame: what the page spent hidden counts in `now` but not in `delta`. */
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

  /** Runs what is due, earliest first and equal times in order of registration. */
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

  /** Works through the calls put off to the end of the update, those added meanwhile included. */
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

  /** At most one call a frame, however short the interval. */
  every(ms: number, owner: object, fn: Callback): void {
    const interval = Math.max(1, ms);
    this.add(owner, fn, this.now + interval, interval);
  }

  /** Replaces an earlier registration of the same owner and function, unless `keepEarlier` is set. */
  once(ms: number, owner: object, fn: Callback, keepEarlier = false): void {
    this.add(owner, fn, this.now + Math.max(0, ms), ONCE, keepEarlier);
  }

  nextFrame(owner: object, fn: Callback): void {
    this.add(owner, fn, Number.NEGATIVE_INFINITY, ONCE);
  }

  /** When what is on the stage now has been drawn: the next frame may begin while its picture is still being made. */
  whenDrawn(owner: object, fn: Callback): void {
    this.nextFrame(owner, () => this.nextFrame(owner, fn));
  }

  /** At the end of this frame's update, before drawing; entries added there still run in the same pass. */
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

  /** Registrations that still wait, to find what a closed screen or level left behind. */
  get pending(): number {
    return this.timers.filter((timer) => !timer.cleared).length;
  }

  /** The device's time without its steps backwards: those count as no time, and it goes on from there. */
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

/** One faulty callback must not cost the others their turn; the error still arrives uncaught, right after. */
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
