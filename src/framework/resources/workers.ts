import { clock, host } from '../../engine';

/** Times and frames of sending (1) and arriving (3) are noted on each message. */
interface Message {
  t1?: number;
  f1?: number;
  t3?: number;
  f3?: number;
}

type Listener = (message: Message) => void;

/** The worker of an app around the game. */
interface HostWorker {
  postMessage(message: object): void;
  onMessage(listener: Listener): void;
  onProcessKilled?(listener: () => void): void;
}

type AnyWorker = Worker | HostWorker;

/** Scripts that run beside the game, one for each path. */
export class Workers {
  private static readonly running = new Map<string, AnyWorker>();

  /** Reaches a worker that somebody listens to. */
  static send(path: string, message: Message): void {
    message.t1 = clock.wallClock();
    message.f1 = clock.frame;
    Workers.running.get(path)?.postMessage(message);
  }

  /** Starts the worker if need be. Nothing arrives where there are none. */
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
    // The app may end it when memory runs short.
    worker?.onProcessKilled?.(() => {
      Workers.running.delete(path);
      Workers.listen(path, caller, fn);
    });
    return worker ?? null;
  }
}
