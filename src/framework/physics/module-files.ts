import { type Host, host, loader, type PlatformObject } from '../../engine';
import { loadSubPackage } from '../resources/sub-packages';

/** Bytes of a WebAssembly module, or the path of its file if the phone app around the game reads the file itself. */
type Source = BufferSource | string;
type Read = (path: string, name: string) => Promise<Source>;

/** The browser's `WebAssembly`, or a replacement by the phone app around the game. */
interface Runtime {
  instantiate(source: never, imports: WebAssembly.Imports): Promise<{ instance: WebAssembly.Instance }>;
}

/** Start function of a WebAssembly module. It calls `instantiateWasm` to get the module's instance. */
type ModuleFactory = (hook: { instantiateWasm: Instantiate }) => Promise<unknown>;
type Instantiate = (imports: WebAssembly.Imports, done: (instance: WebAssembly.Instance) => void) => object;

const FOLDER = 'libs/';
const SUFFIX = '.wasm';

const fromFiles: Read = (filePath) =>
  new Promise((resolve, reject) => {
    const { getFileSystemManager } = host.platform as PlatformObject & {
      getFileSystemManager(): { readFile(request: object): void };
    };
    const success = ({ data }: { data: ArrayBuffer }) => resolve(data);
    getFileSystemManager.call(host.platform).readFile({ filePath, success, fail: reject });
  });
const byPath: Read = async (path) => path;
/** Loads the sub-package that is named like the module, and reads the module's file from it. */
const fromPart =
  (read: Read): Read =>
  async (_path, name) => {
    const isThere = await new Promise((resolve) => loadSubPackage(host.platform!, name, resolve));
    if (!isThere) throw new Error(`The app has no part "${name}"`);
    return read(`${name}/${name}${SUFFIX}`, name);
  };
const fromLoader: Read = (path) =>
  new Promise((resolve, reject) => {
    const take = (bytes: unknown) => (bytes ? resolve(bytes as ArrayBuffer) : reject(new Error(path)));
    loader.load(path, take, undefined, 'arraybuffer');
  });

/** How a module's file is read on each platform. The first entry that fits is used; the plain browser comes last. */
const READERS: [fits: (host: Host) => boolean, read: Read][] = [
  [({ quickGame }) => quickGame, fromFiles],
  [({ name }) => name === 'wx', fromPart(byPath)],
  [({ name }) => name === 'tt' || name === 'ks', fromPart(fromFiles)],
  [({ name }) => name === 'bl' || name === 'my', byPath],
  [({ platform }) => platform !== null, fromFiles],
  [() => true, fromLoader],
];

/** Loads a WebAssembly module and instantiates it with these imports. */
export async function startModule(
  name: string,
  imports: WebAssembly.Imports,
  runtime: Runtime | null = null,
): Promise<WebAssembly.Instance> {
  const [, read] = READERS.find(([fits]) => fits(host))!;
  const source = await read(FOLDER + name + SUFFIX, name);
  const starter = runtime ?? (WebAssembly as unknown as Runtime);
  const { instance } = await starter.instantiate(source as never, imports);
  return instance;
}

/** Starts a WebAssembly module with the instance made from its file. Rejects if the file can't be loaded. */
export function startWithFile(factory: ModuleFactory, name: string, runtime?: Runtime): Promise<unknown> {
  return new Promise((resolve, reject) => {
    const instantiateWasm: Instantiate = (imports, done) => {
      startModule(name, imports, runtime).then(done, reject);
      return {};
    };
    factory({ instantiateWasm }).then(resolve, reject);
  });
}

// Versions of `startModule` and `startWithFile` with callbacks. Parameters that begin with "_" are ignored.

export function startModuleThen<T>(
  _variant: boolean,
  runtime: Runtime | null,
  name: string,
  imports: WebAssembly.Imports,
  done: (instance: WebAssembly.Instance) => void,
  reason: T,
  _suffix = true,
  _byPath = true,
  failed: ((reason: T) => void) | null = null,
  _inPart = true,
): void {
  startModule(name, imports, runtime).then(done, () => failed?.(reason));
}

export function startWithFileThen(
  factory: ModuleFactory,
  name: string,
  done: (made: unknown) => void,
  _suffix = true,
  _inPart = true,
  failed: ((reason: unknown) => void) | null = null,
  _extra = false,
): void {
  startWithFile(factory, name).then(done, (reason) => failed?.(reason));
}
