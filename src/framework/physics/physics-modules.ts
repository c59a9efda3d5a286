import { host } from '../../engine';
import { loadSubPackage } from '../resources/sub-packages';
import { startModule, startWithFile } from './module-files';

/** Collision libraries of others, for a page that brings them: the game's own need none. */
interface PhysicsPage {
  /** Memory in pages of 64 KiB, and what the module calls. */
  Physics3D?: ((pages: number, calls: WebAssembly.ModuleImports) => Promise<void>) | WebAssembly.Exports;
  PX?: () => Promise<unknown>;
}

const SPACE_MODULE = 'physics3D';
const OTHER_MODULE = 'px';
const SECOND_TRY_PAGES = 256;

const page = globalThis as PhysicsPage;

/** Offers the module for collisions in space. Its exports take the offer's place once it has started. */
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

/** The same for the other library, where the app has a start for it. Tells whether it is on offer. */
export function offerOtherModule(wanted: boolean): boolean {
  if (page.PX) return true;
  const factory = host.platform?.createPhysics as Parameters<typeof startWithFile>[0] | undefined;
  if (!wanted || !factory) return false;
  page.PX = () =>
    startWithFile(factory, OTHER_MODULE).catch(async () => {
      // The game goes on with what it has.
      await fetchPart(OTHER_MODULE);
      return true;
    });
  return true;
}

/** The module asks for files that it never reads. */
const NO_FILES = { open: () => 0, read: () => 0, close: () => 0 };

const fetchPart = (name: string): Promise<unknown> =>
  new Promise((resolve) => {
    if (host.platform) loadSubPackage(host.platform, name, resolve);
    else resolve(false);
  });
