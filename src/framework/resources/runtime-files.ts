import { loader } from '../../engine';

/** File access of an app that runs the game and reads local files itself. */
interface Runtime {
  readFileSync(path: string, encoding?: 'utf8'): string | ArrayBuffer;
}

const FILE = 'file://';

/** Loads local files through a phone maker's runtime, if the game runs in one. */
export class RuntimeFiles {
  static __init__(): void {
    const { loadRuntime } = globalThis as { loadRuntime?: () => Runtime };
    if (!loadRuntime) return;
    const { request } = loader;
    loader.request = (url, form, done) => {
      if (url.startsWith('http') || form === 'image') {
        request(url, form, done);
        return;
      }
      // Deferred, because callers don't expect `done` to be called before the request function returns.
      setTimeout(() => done(read(loadRuntime(), url.replace(FILE, ''), form)));
    };
  }
}

function read(runtime: Runtime, path: string, form: string): unknown | null {
  try {
    if (form === 'arraybuffer') return runtime.readFileSync(path);
    const text = runtime.readFileSync(path, 'utf8') as string;
    return form === 'json' ? JSON.parse(text) : text;
  } catch {
    return null;
  }
}
