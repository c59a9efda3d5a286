import { clock, host, loader, type PlatformObject } from '../../engine';
import { type ContentGroups, GroupState } from './content-groups';

const TRIES = 3;
/** Milliseconds between checks whether another call has finished loading the same pack. */
const PACK_WAIT = 100;

type Next = () => void;

/**
 * Asks the phone app around the game to fetch a sub-package. `done` gets false if all tries fail, and true at once if
 * the app has no sub-packages.
 */
export function loadSubPackage(
  platform: PlatformObject,
  name: string,
  done: (there: boolean) => void,
  tries = TRIES,
): void {
  const load = platform.loadSubpackage as ((request: object) => void) | undefined;
  if (!load) {
    done(true);
    return;
  }
  load.call(platform, {
    name,
    // One of the phone apps expects the name under this key.
    root: name,
    success: () => done(true),
    fail: () => (tries > 1 ? loadSubPackage(platform, name, done, tries - 1) : done(false)),
  });
}

/** Fetches a content group's sub-package, one at a time. `next` also runs after a failure; a later call tries again. */
export function fetchGroup(groups: ContentGroups, index: number, next: Next): void {
  const { states } = groups;
  if (index < 0 || states[index] >= GroupState.present) {
    next();
    return;
  }
  if (!host.platform || groups.main.has(index)) {
    states[index] = GroupState.present;
    next();
    return;
  }
  if (states.includes(GroupState.loading)) {
    clock.nextFrame({}, () => fetchGroup(groups, index, next));
    return;
  }
  states[index] = GroupState.loading;
  loadSubPackage(host.platform, groups.name(index), (there) => {
    states[index] = there ? GroupState.present : GroupState.absent;
    next();
  });
}

/** Loads the pack with a group's files. `address` is put in front of the pack's path. */
export function unpackGroup(groups: ContentGroups, index: number, address: string, next: Next): void {
  const { states } = groups;
  if (!groups.packed.has(index) || states[index] >= GroupState.unpacked) {
    next();
    return;
  }
  if (states[index] === GroupState.unpacking) {
    const waiting = {};
    clock.every(PACK_WAIT, waiting, () => {
      if (states[index] === GroupState.unpacking) return;
      clock.clearAll(waiting);
      next();
    });
    return;
  }
  states[index] = GroupState.unpacking;
  const take = (content: unknown) => {
    states[index] = content ? GroupState.unpacked : GroupState.present;
    next();
  };
  loader.load(address + groups.folders.get(index) + groups.packFile, take, undefined, 'pack');
}
