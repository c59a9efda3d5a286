import { clock, Handler, type LoadType, loader } from '../../engine';
import { FrameMeter } from '../frame/frame-meter';

/** Milliseconds after which `f3` considers a frame busy: the frame of the call, the next one, and the one after. */
const LIGHT_FRAMES = [25, 32, 50];

type Receiver = Handler | ((value: never) => void) | null | undefined;

/** Access to the loader and the frame timer, with callbacks or promises. */
export class LoadFacade {
  /** Empty object that nothing in the game uses. */
  static readonly _: Record<string, unknown> = {};

  /** Loads an address or a list of addresses. `done` gets the resource or the list; null for each that failed. */
  static l(url: string | string[], done?: Receiver, progress?: Receiver, type?: LoadType): void {
    loader.load(url, receive(done), receive(progress), type);
  }

  static readonly c = LoadFacade.l;

  static h(
    caller: object | null,
    method: (...args: never[]) => unknown,
    args?: unknown[],
    once = true,
  ): Handler {
    return new Handler(caller, method, args, once);
  }

  /** The resource that is loaded from this address, or undefined. */
  static g(url: string): unknown | undefined {
    return loader.get(url);
  }

  static L(url: string, type?: LoadType): Promise<unknown | null> {
    return new Promise((resolve) => loader.load(url, resolve, undefined, type));
  }

  static readonly C = LoadFacade.L;

  /** Runs the callback in the next frame. If it is passed twice, it runs twice. */
  static FO(callback: () => void): void {
    clock.nextFrame(LoadFacade, () => callback());
  }

  static fO(): Promise<number> {
    return new Promise((resolve) => LoadFacade.FO(() => resolve(0)));
  }

  /** Runs the callback in the first frame with time left, within three frames; with `force`, not in the current one. */
  static f3(callback: () => void, force = false): void {
    const ask = (at: number) => {
      const cost = clock.wallClock() - FrameMeter._start;
      if (at === LIGHT_FRAMES.length || cost <= LIGHT_FRAMES[at]) callback();
      else LoadFacade.FO(() => ask(at + 1));
    };
    if (force) LoadFacade.FO(() => ask(1));
    else ask(0);
  }

  static F3(): Promise<number> {
    return new Promise((resolve) => LoadFacade.f3(() => resolve(0)));
  }

  /** Loads a resource, unless it is cached, and passes it to the callback. */
  static p2(url: string, caller: object | null, callback: (made: unknown | null) => void): void {
    loader.load(url, (made) => callback.call(caller, made));
  }

  static P2(url: string): Promise<unknown | null> {
    return LoadFacade.C(url);
  }

  static delay(ms: number): Promise<void> {
    return new Promise((resolve) => clock.once(ms, LoadFacade, () => resolve()));
  }
}

function receive(receiver: Receiver): (value: unknown) => void {
  if (receiver instanceof Handler) return (value) => void receiver.runWith(value);
  return (receiver ?? ignore) as (value: unknown) => void;
}

function ignore(): void {}
