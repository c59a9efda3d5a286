import { clock, Handler, type LoadType, loader } from '../../engine';

type Receiver = Handler | ((value: never) => void) | null | undefined;

/** The one door to loader and timer, with callbacks or as promises. */
export class LoadFacade {
  /** Makes a resource (or several, for a list of addresses) and hands it to the receiver; null when it failed. */
  static c(url: string | string[], done?: Receiver, progress?: Receiver, type?: LoadType): void {
    loader.create(url, receive(done), receive(progress), type);
  }

  /** Loads content; may answer inside the call. */
  static l(url: string | string[], done?: Receiver, progress?: Receiver, type?: LoadType): void {
    loader.load(url, receive(done), receive(progress), type);
  }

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

  static C(url: string, type?: LoadType): Promise<unknown | null> {
    return new Promise((resolve) => loader.create(url, resolve, undefined, type));
  }

  static L(url: string, type?: LoadType): Promise<unknown | null> {
    return new Promise((resolve) => loader.load(url, resolve, undefined, type));
  }

  /** On the next frame; each call counts, also with the same callback. */
  static FO(callback: () => void): void {
    clock.nextFrame(LoadFacade, () => callback());
  }

  static fO(): Promise<number> {
    return new Promise((resolve) => LoadFacade.FO(() => resolve(0)));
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
