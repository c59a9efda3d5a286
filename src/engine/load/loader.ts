import { type Clock, guarded } from '../clock';
import { formOf, type LoadType, typeOf } from './load-types';
import { packFolder, readPack } from './packed-file';
import { pictureFromBytes } from './pictures';
import { PreloadedFiles } from './preloaded-files';
import { type Request, requestFromPage } from './request';
import { ResourceCache } from './resource-cache';

/** Milliseconds before a file that failed is requested again. */
const PAUSE = 500;

type Done = (made: unknown | null) => void;
/** Called with the progress of a load, 0 to 1. */
type Progress = (part: number) => void;

/** Makes a resource from a file for `done`, which gets null on failure. Paths in the file are relative to `url`. */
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

/** Loads files, makes resources from them and caches these. */
export class Loader extends ResourceCache {
  /** Maximum number of loads at the same time. */
  parallel = 5;
  /** How often a failed file is requested again. */
  furtherTries = 3;
  /** Milliseconds from the first failure during which a file is requested again even if `furtherTries` are used up. */
  patience = 0;
  /** Milliseconds of each frame for making resources from files that have arrived. */
  frameBudget = 200;
  /** Files in memory, which are used instead of a request. Any code may add some. */
  readonly preloaded = new PreloadedFiles();
  /** Called with the address of every file that couldn't be loaded. */
  failed: ((url: string) => void) | null = null;

  // The next two functions can be replaced at any time.

  /** Address from which a file is fetched. The cache still uses the formatted address `url` as its key. */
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

  /** Registers the function that makes resources from files of a type. Without one, the content is the resource. */
  handle(type: LoadType, maker: Maker): void {
    this.makers.set(type, maker);
  }

  /**
   * Loads a file or a list of files. `done` gets the resource (null on failure), or for a list an array of these. If
   * everything is cached, `done` is called at once.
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

  /** Number of files that are still being loaded. */
  get pending(): number {
    return this.jobs.size;
  }

  /** Adds the files of a pack to `preloaded`; none of them if the pack is damaged. */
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

  /** Makes resources from files that have arrived: at least one per frame, more while `frameBudget` lasts. */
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

  /** Ends a load and runs the callbacks that wait for it. A failure isn't cached: the next request tries again. */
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

/**
 * Runs `make` and returns its result, or null if it throws because the file is damaged. The loader runs makers this
 * way. A maker that continues in a callback must wrap that part in `unlessDamaged` itself.
 */
export function unlessDamaged<T>(url: string, make: () => T): T | null {
  try {
    return make();
  } catch (error) {
    console.error(`${url} is damaged`, error);
    return null;
  }
}
