import { clock, Handler, type LoadType, loader } from '../../engine';
import { FrameMeter } from '../frame/frame-meter';

/** Milliseconds that a frame may have taken by the next call of a light frame, the one after it and the last. */
const LIGHT_FRAMES = [25, 32, 50];

type Receiver = Handler | ((value: never) => void) | null | undefined;

/** The one door to loader and timer, with callbacks or as promises. */
export class LoadFacade {
  /** Always empty: the facade keeps nothing. */
  static readonly _: Record<string, unknown> = {};

  /** Hands a resource (or a list of them, for a list of addresses) to the receiver; null for one that failed. */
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

  /** What is loaded under the address, or nothing. */
  static g(url: string): unknown | undefined {
    return loader.get(url);
  }

  static L(url: string, type?: LoadType): Promise<unknown | null> {
    return new Promise((resolve) => loader.load(url, resolve, undefined, type));
  }

  static readonly C = LoadFacade.L;

  /** On the next frame; each call counts, also with the same callback. */
  static FO(callback: () => void): void {
    clock.nextFrame(LoadFacade, () => callback());
  }

  static fO(): Promise<number> {
    return new Promise((resolve) => LoadFacade.FO(() => resolve(0)));
  }

  /** In a frame that has time left, at the latest in the third; `force` waits for the next one in any case. */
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

  /** What is loaded already, or a load. */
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
