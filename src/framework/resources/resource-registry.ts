import type { DisplayNode } from '../../display';
import { host, loader, type PlatformObject } from '../../engine';
import { type Runnable, StepRunner } from '../frame/step-runner';
import type { BootSection } from '../start/boot-section';
import { GroupState } from './content-groups';
import { groupSteps } from './group-steps';
import type { ResourceEntry } from './resource-entry';
import { LoadMode, ResourceLookups } from './resource-lookups';
import { fetchGroup, loadSubPackage, unpackGroup } from './sub-packages';

export interface GroupLoadOptions {
  /** Called when the group has arrived and its requested pack and pools are ready. Shaders may still be compiling. */
  fcb?: () => void;
  /** Called when a content group has arrived, before the further steps below. */
  scb?: (group: number) => void;
  /**
   * Further steps. Each runs if its value is above 0, and is followed by its callback. `b` loads the group's pack. `h`
   * compiles shaders: 1 for all resources of the group, 2 only for those that get a pool. `m` fills the group's pools.
   */
  b?: number;
  bcb?: (group: number) => void;
  h?: number;
  hcb?: (group: number) => void;
  m?: number;
  mcb?: (group: number) => void;
  /** The `this` value for the callback `fcb`. Only used when a coroutine waits for the group. */
  caller?: object;
}

const REGISTRY_FILE = 'registry.json';
const CLICK_SOUND = 50000;

/** Finds the file of every resource id, and loads content groups. */
export class ResourceRegistry extends ResourceLookups {
  /** Addresses that failed to load. The next request for each goes to the remote server. */
  static readonly _backup = new Set<string>();

  /** Loads the registry from its own JSON file, together with the files in `extra`. */
  static creatByJson(caller: object | null, callback: () => void, extra: string[] = []): void {
    loader.load([REGISTRY_FILE, ...extra], (made) => {
      const [section] = made as [BootSection | null];
      // Keeps the groups' load states, which `init` resets.
      const states = this._SPS2.slice();
      if (section) this.init(section);
      Object.assign(this._SPS2, states);
      callback.call(caller);
    });
  }

  /** Loads a resource, after its content group. The callback gets null if that fails. */
  static C(id: number, caller: object | null, callback: (made: unknown | null) => void): void {
    const path = this.Res(id);
    if (!path) {
      console.warn(`No file for resource ${id}`);
      callback.call(caller, null);
      return;
    }
    const { si } = this.byId.get(id)!;
    this.ls(si, { b: 1, fcb: () => loader.load(path, (made) => callback.call(caller, made)) });
  }

  static c(id: number): Promise<unknown | null> {
    return new Promise((resolve) => this.C(id, null, resolve));
  }

  /** Makes the files of a content group available: before the function returns, if nothing has to be fetched. */
  static ls(group: string | number, options: GroupLoadOptions = {}): void {
    const index = this.groups.index(group);
    const { fcb, scb, b = 0, bcb, h = 0, hcb, m = 0, mcb } = options;
    const step = (work: (next: () => void) => void, news?: (group: number) => void): Runnable =>
      StepRunner.c((next) =>
        work(() => {
          news?.(index);
          next();
        }),
      );
    const begun = () => {
      scb?.(index);
      // The final callback doesn't wait until the shaders are compiled, which takes many frames.
      if (h > 0) groupSteps.prewarm(index, h, () => hcb?.(index));
      const steps: Runnable[] = [];
      if (b > 0)
        steps.push(step((next) => unpackGroup(this.groups, index, this.packAddress(index), next), bcb));
      if (m > 0) steps.push(step((next) => groupSteps.fillPools(this.rp.get(index) ?? [], next), mcb));
      StepRunner.se(steps).exe(() => fcb?.());
    };
    if (this.mode === LoadMode.byRow && this.spe) fetchGroup(this.groups, index, begun);
    else {
      if (index >= 0) this._SPS2[index] = Math.max(this._SPS2[index] ?? 0, GroupState.present);
      begun();
    }
  }

  /** Loads content groups. `fcb` runs when all have arrived and the last of the list has finished its further steps. */
  static loadGroups(groups: readonly number[], options: GroupLoadOptions): void {
    const { scb, fcb } = options;
    let missing = groups.length;
    if (missing === 0) fcb?.();
    const ended = () => {
      missing -= 1;
      if (missing === 0) fcb?.();
    };
    groups.forEach((group, at) => {
      const isLast = at === groups.length - 1;
      const arrived = (index: number) => {
        scb?.(index);
        if (!isLast) ended();
      };
      this.ls(group, { ...options, scb: arrived, fcb: isLast ? ended : undefined });
    });
  }

  /** Loads the content groups of a preload list's first pass. Calls back at once if the list doesn't exist. */
  static loadList(list: string, caller: object | null, callback: () => void): void {
    this.loadGroups(this.groups.firstPass(list), { b: 1, fcb: () => callback.call(caller) });
  }
  static isListThere(list: string): boolean {
    return this.groups.firstPass(list).every((group) => this.groups.isThere(group));
  }

  /** Preloads sounds, except the click, which is loaded already. */
  static loadSounds(caller: object | null, ids: readonly number[], callback: () => void): void {
    const paths = ids.filter((id) => id > CLICK_SOUND).map((id) => this.Res(id));
    loader.load(
      paths.filter((path) => path !== null),
      () => callback.call(caller),
    );
  }

  /** Shows the picture that is registered under a path, or nothing if the path is unknown. */
  static loadPictureInto(node: DisplayNode & { skin: string }, path: string, done?: () => void): void {
    const url = this.Res(this.idByPath(path));
    const show = () => {
      if (!node.destroyed) node.skin = url ?? '';
      done?.();
    };
    if (url) loader.load(url, show, undefined, 'image');
    else show();
  }

  /** Address for loading a file: `url` or, once after each failure, the file's address on the remote server. */
  static fallbackUrl(url: string): string {
    if (!this._backup.delete(url) || !this.base_url || url.startsWith(this.base_url)) return url;
    return `${this.base_url}/${url.replace(/^[a-z]+:\/\/[^/]*\//, '')}`;
  }

  /** API object of the phone app around the game; null in a plain browser. */
  static get wx(): PlatformObject | null {
    return host.platform;
  }
  static onMiniGame(): boolean {
    return host.platform !== null;
  }
  static get ios(): boolean {
    return host.ios;
  }
  static readonly _Ls = loadSubPackage;

  /** Remote folder of a group's pack: that of the group's newest file. Empty if this file isn't remote. */
  private static packAddress(group: number): string {
    let newest: ResourceEntry | undefined;
    for (const id of this.idsOf(group)) {
      const entry = this.byId.get(id)!;
      if (!newest || entry.versionOf(this.h) > newest.versionOf(this.h)) newest = entry;
    }
    return newest?.flagOf(this.h) === 1 ? this.outside(newest) : '';
  }
}
