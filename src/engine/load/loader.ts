import { guarded } from '../clock';
import type { Clock, Loader as LoaderContract, LoadType } from '../interfaces';
import { formOf, typeOf } from './load-types';
import { type Request, requestFromPage } from './request';
import { UrlFormatter } from './url-format';

type Done = (made: unknown | null) => void;

/**
 * Makes a resource from a file's content. It may load further files and answer later, with null on failure;
 * `url` is the formatted address of the file, from which relative names in it are resolved.
 */
export type Maker = (content: never, url: string, done: Done) => void;

/** A resource that `dropUnused` may destroy while nothing refers to it. */
export interface CountedResource {
  references: number;
  destroy(): void;
}

interface Job {
  url: string;
  type: LoadType;
  waiting: Done[];
}

interface Arrival {
  job: Job;
  content: unknown | null;
}

export class Loader implements LoaderContract {
  parallel = 5;
  frameBudget = 200;
  readonly formatter = new UrlFormatter();

  /** Replaceable steps, looked up at every call. The first two take the path as it was asked for. */
  formatURL: (path: string) => string = (path) => this.formatter.format(path);
  /** Address from which a formatted url is fetched; the cache goes on under the formatted one. */
  locate: (url: string) => string = (url) => url;
  request: Request = requestFromPage;

  private readonly cache = new Map<string, unknown>();
  private readonly locked = new Set<string>();
  private readonly makers = new Map<LoadType, Maker>();
  private readonly jobs = new Map<string, Job>();
  private readonly queue: Job[] = [];
  private readonly arrived: Arrival[] = [];
  private underway = 0;

  constructor(private readonly clock: Clock) {}

  /** Each script brings the makers of the types that it understands; without one the content itself is the resource. */
  handle(type: LoadType, maker: Maker): void {
    this.makers.set(type, maker);
  }

  create(url: string | string[], done: Done, progress?: (part: number) => void, type?: LoadType): void {
    this.load(url, done, progress, type);
  }

  /** For a list `done` gets the results in the list's order, once, when the last has come. */
  load(url: string | string[], done: Done, progress?: (part: number) => void, type?: LoadType): void {
    if (typeof url === 'string') {
      this.loadOne(url, type, (made) => {
        progress?.(1);
        done(made);
      });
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

  get(url: string): unknown | undefined {
    return this.cache.get(this.formatURL(url));
  }

  put(url: string, value: unknown): void {
    this.cache.set(this.formatURL(url), value);
  }

  forget(url: string): void {
    const key = this.formatURL(url);
    this.cache.delete(key);
    this.locked.delete(key);
  }

  lock(url: string, on: boolean): void {
    const key = this.formatURL(url);
    if (on) this.locked.add(key);
    else this.locked.delete(key);
  }

  /** Formatted addresses of everything in the cache. */
  loadedUrls(): string[] {
    return [...this.cache.keys()];
  }

  dropUnused(): void {
    for (const [url, value] of [...this.cache]) {
      if (this.locked.has(url) || !isCounted(value) || value.references > 0) continue;
      this.cache.delete(url);
      value.destroy();
    }
    this.formatter.clear();
  }

  private loadOne(path: string, type: LoadType | undefined, done: Done): void {
    const url = this.formatURL(path);
    if (this.cache.has(url)) {
      done(this.cache.get(url));
      return;
    }
    const started = this.jobs.get(url);
    if (started) {
      started.waiting.push(done);
      return;
    }
    const job: Job = { url, type: type ?? typeOf(url), waiting: [done] };
    this.jobs.set(url, job);
    this.queue.push(job);
    this.startNext();
  }

  private startNext(): void {
    while (this.underway < this.parallel && this.queue.length > 0) {
      const job = this.queue.shift()!;
      this.underway += 1;
      this.request(this.locate(job.url), formOf(job.type, job.url), (content) => {
        this.underway -= 1;
        if (this.arrived.push({ job, content }) === 1) this.clock.everyFrame(this, this.handleArrivals);
        this.startNext();
      });
    }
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
    try {
      maker(content as never, job.url, (made) => this.finish(job, made));
    } catch (error) {
      console.error(`${job.url} is damaged`, error);
      this.finish(job, null);
    }
  }

  /** A failed load is not remembered: the next request tries again. */
  private finish(job: Job, made: unknown | null): void {
    if (this.jobs.get(job.url) !== job) return;
    this.jobs.delete(job.url);
    if (made === null || made === undefined) console.warn(`Could not load ${job.url}`);
    else this.cache.set(job.url, made);
    for (const done of job.waiting) guarded(() => done(made ?? null), this);
  }
}

function isCounted(value: unknown): value is CountedResource {
  return typeof value === 'object' && value !== null && 'references' in value && 'destroy' in value;
}
