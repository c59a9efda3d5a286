import { host } from '../../engine';
import { loadSubPackage } from '../resources/sub-packages';
import { startModule, startWithFile } from './module-files';

/** Global variables for external physics libraries. The game's own collision detection doesn't need them. */
interface PhysicsPage {
  /**
   * Starts the 3D library, given the memory size in pages of 64 KiB and the functions that the library calls. After the
   * start, replaced by the library's exports.
   */
  Physics3D?: ((pages: number, calls: WebAssembly.ModuleImports) => Promise<void>) | WebAssembly.Exports;
  PX?: () => Promise<unknown>;
}

const SPACE_MODULE = 'physics3D';
const OTHER_MODULE = 'px';
const SECOND_TRY_PAGES = 256;

const page = globalThis as PhysicsPage;

/** Provides the global `Physics3D`, which starts the external 3D library and then becomes the library's exports. */
export function offerSpaceModule(wanted: boolean): void {
  if (!wanted || page.Physics3D) return;
  page.Physics3D = async (pages, calls) => {
    const start = async (initial: number) => {
      const imports = { calls, env: { memory: new WebAssembly.Memory({ initial }) }, files: NO_FILES };
      page.Physics3D = (await startModule(SPACE_MODULE, imports)).exports;
    };
    try {
      await start(pages);
    } catch {
      await fetchPart(SPACE_MODULE);
      await start(SECOND_TRY_PAGES);
    }
  };
}

/** Provides the global `PX`, which starts another physics library if the phone app has one. True if `PX` is set. */
export function offerOtherModule(wanted: boolean): boolean {
  if (page.PX) return true;
  const factory = host.platform?.createPhysics as Parameters<typeof startWithFile>[0] | undefined;
  if (!wanted || !factory) return false;
  page.PX = () =>
    startWithFile(factory, OTHER_MODULE).catch(async () => {
      // A failure is not reported: the game continues without the library.
      await fetchPart(OTHER_MODULE);
      return true;
    });
  return true;
}

/** Dummy file functions: the external physics library imports them, but never calls them. */
const NO_FILES = { open: () => 0, read: () => 0, close: () => 0 };

const fetchPart = (name: string): Promise<unknown> =>
  new Promise((resolve) => {
    if (host.platform) loadSubPackage(host.platform, name, resolve);
    else resolve(false);
  });
