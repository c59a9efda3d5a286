import { type PoolRequest, readyKey } from './pool-keys';

/** Requests that were answered before: the next of their kind need not wait for a light frame. */
export const ready = new Set<string>();
/** By which name a child was asked for, by resource id and place: such a request has a mark of its own. */
export const snBySid = new Map<number, Map<number, string>>();

/** `place` is where the child that was asked for by name has been found. */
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
