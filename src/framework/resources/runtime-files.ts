import { loader } from '../../engine';

/** Files of the app that runs the game, where it is the app that reads them. */
interface Runtime {
  readFileSync(path: string, encoding?: 'utf8'): string | ArrayBuffer;
}

const FILE = 'file://';

/** Reads local files through the runtime of a phone maker; there is none in a browser. */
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
      // As if it came from elsewhere: whoever asks doesn't expect the answer inside the call.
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
