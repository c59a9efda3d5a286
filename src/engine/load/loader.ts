import { type Clock, guarded } from '../clock';
import { formOf, type LoadType, typeOf } from './load-types';
import { packFolder, readPack } from './packed-file';
import { pictureFromBytes } from './pictures';
import { PreloadedFiles } from './preloaded-files';
import { type Request, requestFromPage } from './request';
import { ResourceCache } from './resource-cache';

/** Milliseconds until a file that has failed is asked for again. */
const PAUSE = 500;

type Done = (made: unknown | null) => void;
/** Hears how far a load has come, 0 to 1. */
type Progress = (part: number) => void;

/**
 * Makes a resource from a file's content. It may load further files and answer later, with null on failure;
 * `url` is the formatted address of the file, from which relative names in it are resolved.
 */
type Maker = (content: never, url: string, done: Done, report: Progress) => void;

interface Job {
  url: string;
  type: LoadType;
  waiting: Done[];
  watching: Progress[];
  failures: number;
  /** Time of the first failure. */
  failedAt: number;
}

interface Arrival {
  job: Job;
  content: unknown | null;
}

/** Loads files and makes the resources of them that the cache keeps. */
export class Loader extends ResourceCache {
  /** Number of loads under way at once. */
  parallel = 5;
  /** How often a file that fails is asked for again: a phone's line drops now and then. */
  furtherTries = 3;
  /** Milliseconds from its first failure on for which it is asked for in any case. */
  patience = 0;
  /** Milliseconds a frame that finished loads may take; no time-out. */
  frameBudget = 200;
  /** Looked through before anything is fetched; anybody may put files in. */
  readonly preloaded = new PreloadedFiles();
  /** Hears the address of every file that could not be had. */
  failed: ((url: string) => void) | null = null;

  // Replaceable steps, looked up at every call.

  /** Address from which a formatted url is fetched; the cache goes on under the formatted one. */
  locate: (url: string) => string = (url) => url;
  request: Request = requestFromPage;

  private readonly makers = new Map<LoadType, Maker>();
  private readonly jobs = new Map<string, Job>();
  private readonly queue: Job[] = [];
  private readonly arrived: Arrival[] = [];
  private underway = 0;

  constructor(private readonly clock: Clock) {
    super();
    this.handle('pack', this.unpack);
  }

  /** Each script brings the makers of the types that it understands; without one the content itself is the resource. */
  handle(type: LoadType, maker: Maker): void {
    this.makers.set(type, maker);
  }

  /**
   * `done` gets null on failure, and may run inside the call when the content is there. For a list it gets the results in
   * the list's order, once, when the last has come.
   */
  load(url: string | string[], done: Done, progress?: Progress, type?: LoadType): void {
    if (typeof url === 'string') {
      const end = (made: unknown) => {
        progress?.(1);
        done(made);
      };
      this.loadOne(url, type, end, progress);
      return;
    }
    const results: unknown[] = new Array(url.length).fill(null);
    let missing = url.length;
    if (missing === 0) done(results);
    url.forEach((one, index) => {
      this.loadOne(one, type, (made) => {
        results[index] = made;
        missing -= 1;
        progress?.(1 - missing / results.length);
        if (missing === 0) done(results);
      });
    });
  }

  /** Files that are still on their way. */
  get pending(): number {
    return this.jobs.size;
  }

  /** Nothing of a damaged pack is taken over. */
  private readonly unpack = (bytes: ArrayBuffer, url: string, done: Done) => {
    for (const [name, content] of readPack(bytes)) {
      this.preloaded.set(this.formatURL(packFolder(url) + name), content);
    }
    done(true);
  };

  private loadOne(path: string, type: LoadType | undefined, done: Done, progress?: Progress): void {
    const url = this.formatURL(path);
    if (this.cache.has(url)) {
      done(this.cache.get(url));
      return;
    }
    const started = this.jobs.get(url);
    if (started) {
      started.waiting.push(done);
      if (progress) started.watching.push(progress);
      return;
    }
    const job: Job = {
      url,
      type: type ?? typeOf(url),
      waiting: [done],
      watching: progress ? [progress] : [],
      failures: 0,
      failedAt: 0,
    };
    this.jobs.set(url, job);
    this.ask(job);
  }

  private ask(job: Job): void {
    this.queue.push(job);
    this.startNext();
  }

  private startNext(): void {
    while (this.underway < this.parallel && this.queue.length > 0) {
      const job = this.queue.shift()!;
      this.underway += 1;
      this.fetch(job, (content) => {
        this.underway -= 1;
        if (content === null && this.triesAgain(job)) this.clock.once(PAUSE, this, () => this.ask(job));
        else if (this.arrived.push({ job, content }) === 1) this.clock.everyFrame(this, this.handleArrivals);
        this.startNext();
      });
    }
  }

  private triesAgain(job: Job): boolean {
    const now = this.clock.wallClock();
    if (job.failures++ === 0) job.failedAt = now;
    return job.failures <= this.furtherTries || now - job.failedAt < this.patience;
  }

  private fetch({ url, type }: Job, done: Done): void {
    const form = formOf(type, url);
    const ready = this.preloaded.read(url);
    if (ready === undefined) this.request(this.locate(url), form, done);
    else if (form === 'image' && ready instanceof ArrayBuffer)
      pictureFromBytes(ready, type === 'texture', done);
    else done(ready);
  }

  /** Making resources is the costly part: one a frame always, more while the budget lasts. */
  private handleArrivals(): void {
    const start = this.clock.wallClock();
    do {
      const arrival = this.arrived.shift();
      if (!arrival) break;
      this.make(arrival);
    } while (this.clock.wallClock() - start < this.frameBudget);
    if (this.arrived.length === 0) this.clock.clear(this, this.handleArrivals);
  }

  private make({ job, content }: Arrival): void {
    const maker = this.makers.get(job.type);
    if (content === null || !maker) {
      this.finish(job, content);
      return;
    }
    const report = (part: number) => {
      for (const progress of job.watching) progress(part);
    };
    const begun = unlessDamaged(job.url, () => {
      maker(content as never, job.url, (made) => this.finish(job, made), report);
      return true;
    });
    if (!begun) this.finish(job, null);
  }

  /** A failed load is not remembered: the next request tries again. */
  private finish(job: Job, made: unknown | null): void {
    if (this.jobs.get(job.url) !== job) return;
    this.jobs.delete(job.url);
    if (made === null || made === undefined) {
      console.warn(`Could not load ${job.url}`);
      this.failed?.(job.url);
    } else this.cache.set(job.url, made);
    for (const done of job.waiting) guarded(() => done(made ?? null), this);
  }
}

/** What is made of a file; null when it shows itself as damaged. For makers that wait for further files, too. */
export function unlessDamaged<T>(url: string, make: () => T): T | null {
  try {
    return make();
  } catch (error) {
    console.error(`${url} is damaged`, error);
    return null;
  }
}
