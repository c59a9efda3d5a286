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
  /** Everything is done. */
  fcb?: () => void;
  /** A group has arrived. */
  scb?: (group: number) => void;
  /** Above 0: load its pack, compile what it draws (the number is the plan), fill its pools; each with its news. */
  b?: number;
  bcb?: (group: number) => void;
  h?: number;
  hcb?: (group: number) => void;
  m?: number;
  mcb?: (group: number) => void;
  /** Receiver of `fcb` when a coroutine waits for the group. */
  caller?: object;
}

const REGISTRY_FILE = 'registry.json';
const CLICK_SOUND = 50000;

/** Tells of every resource id where it lives, and loads the groups into which content is divided. */
export class ResourceRegistry extends ResourceLookups {
  /** Files that could not be had: the next request for each goes outside. */
  static readonly _backup = new Set<string>();

  /** Reads the registry from a file of its own instead, together with further resources. */
  static creatByJson(caller: object | null, callback: () => void, extra: string[] = []): void {
    loader.load([REGISTRY_FILE, ...extra], (made) => {
      const [section] = made as [BootSection | null];
      // Groups that have been loaded stay so.
      const states = this._SPS2.slice();
      if (section) this.init(section);
      Object.assign(this._SPS2, states);
      callback.call(caller);
    });
  }

  /** Loads the group and then the resource; null arrives for one that cannot be had. */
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

  /** Makes a group's files available: inside the call, unless the app around the game has to fetch them. */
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
      // Nobody waits for the compiling: it takes many frames.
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

  /** Several groups; `fcb` runs when the last of them is done and all others have arrived. */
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

  /** All groups of a preload list; a list that does not exist is there at once. */
  static loadList(list: string, caller: object | null, callback: () => void): void {
    this.loadGroups(this.groups.firstPass(list), { b: 1, fcb: () => callback.call(caller) });
  }
  static isListThere(list: string): boolean {
    return this.groups.firstPass(list).every((group) => this.groups.isThere(group));
  }

  /** Loads sounds ahead; the click is there already. */
  static loadSounds(caller: object | null, ids: readonly number[], callback: () => void): void {
    const paths = ids.filter((id) => id > CLICK_SOUND).map((id) => this.Res(id));
    loader.load(
      paths.filter((path) => path !== null),
      () => callback.call(caller),
    );
  }

  /** Shows the picture that is registered under a path, and none for another path. */
  static loadPictureInto(node: DisplayNode & { skin: string }, path: string, done?: () => void): void {
    const url = this.Res(this.idByPath(path));
    const show = () => {
      if (!node.destroyed) node.skin = url ?? '';
      done?.();
    };
    if (url) loader.load(url, show, undefined, 'image');
    else show();
  }

  /** Where to ask for a file: outside when it has just failed, and only once for each failure. */
  static fallbackUrl(url: string): string {
    if (!this._backup.delete(url) || !this.base_url || url.startsWith(this.base_url)) return url;
    return `${this.base_url}/${url.replace(/^[a-z]+:\/\/[^/]*\//, '')}`;
  }

  /** The app around the game, if any: its object, and what is known of it. */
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

  /** A group's pack lies with the newest of its files. */
  private static packAddress(group: number): string {
    let newest: ResourceEntry | undefined;
    for (const id of this.idsOf(group)) {
      const entry = this.byId.get(id)!;
      if (!newest || entry.versionOf(this.h) > newest.versionOf(this.h)) newest = entry;
    }
    return newest?.flagOf(this.h) === 1 ? this.outside(newest) : '';
  }
}
