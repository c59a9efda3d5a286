import { type PoolRequest, readyKey } from './pool-keys';

/** Keys of requests that were answered before. When repeated, they are answered at once, even in a slow frame. */
export const ready = new Set<string>();
/** Names by which children were requested, by resource id and child index. Needed to remove their keys from `ready`. */
export const snBySid = new Map<number, Map<number, string>>();

/** Adds an answered request to `ready`. If a child was requested by name, `place` is the index of this child. */
export function markReady(request: PoolRequest, place = -1): void {
  ready.add(readyKey(request));
  const { id, sn } = request;
  if (!sn) return;
  const names = snBySid.get(id);
  if (names) names.set(place, sn);
  else snBySid.set(id, new Map([[place, sn]]));
}

export function forgetReady(id: number, sid: number): void {
  const names = snBySid.get(id);
  ready.delete(readyKey({ id, sid }));
  ready.delete(readyKey({ id, sn: names?.get(sid) }));
  names?.delete(sid);
}
