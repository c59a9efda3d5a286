import { clock, host } from '../../engine';

/** Time and frame at which a message was sent (`t1`, `f1`) and received (`t3`, `f3`). */
interface Message {
  t1?: number;
  f1?: number;
  t3?: number;
  f3?: number;
}

type Listener = (message: Message) => void;

/** Worker created by the phone app around the game. */
interface HostWorker {
  postMessage(message: object): void;
  onMessage(listener: Listener): void;
  onProcessKilled?(listener: () => void): void;
}

type AnyWorker = Worker | HostWorker;

/** Background workers, one per script path. */
export class Workers {
  private static readonly running = new Map<string, AnyWorker>();

  /** Sends a message to a worker. Does nothing if the worker hasn't been started by `listen`. */
  static send(path: string, message: Message): void {
    message.t1 = clock.wallClock();
    message.f1 = clock.frame;
    Workers.running.get(path)?.postMessage(message);
  }

  /** Calls `fn` for each message of a worker. Starts the worker if necessary, and if workers are supported. */
  static listen(path: string, caller: object | null, fn: Listener): void {
    const worker = Workers.running.get(path) ?? Workers.start(path, caller, fn);
    if (!worker) return;
    Workers.running.set(path, worker);
    const hear = (message: Message) => {
      message.t3 = clock.wallClock();
      fn.call(caller, message);
    };
    if ('onMessage' in worker) {
      worker.onMessage((message) => {
        message.f3 = clock.frame;
        hear(message);
      });
    } else worker.onmessage = (event: MessageEvent<Message>) => hear(event.data);
  }

  private static start(path: string, caller: object | null, fn: Listener): AnyWorker | null {
    if (!host.platform) return 'Worker' in globalThis ? new Worker(path) : null;
    const { createWorker } = host.platform as { createWorker?(path: string, options: object): HostWorker };
    const worker = createWorker?.call(host.platform, path, { useExperimentalWorker: host.name === 'wx' });
    // The phone app around the game may kill the worker when memory runs short: start it again.
    worker?.onProcessKilled?.(() => {
      Workers.running.delete(path);
      Workers.listen(path, caller, fn);
    });
    return worker ?? null;
  }
}
