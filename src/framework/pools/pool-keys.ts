/** Separate sets of pools: the same key in two slots means two pools. Pools made on demand are in the first slot. */
export enum PoolSlot {
  SLOT0 = 0,
  SLOT1 = 1,
  SLOT2 = 2,
  SLOT3 = 3,
  SLOT4 = 4,
  SLOT5 = 5,
}

export enum PoolLoad {
  /** Make all objects at once. */
  SHOW_NOW = 0,
  /** Make objects for up to 50 ms per frame. */
  SPREAD = 1,
  /** Load one file at a time, and make objects only until a frame has taken 33 ms. */
  IDLE = 2,
}

/** Says which object to take from the pools. */
export interface PoolRequest {
  /** Resource id. */
  id: number;
  /** Selects a part of the loaded tree: the child with the index `sid` or, if `sid2` is set, a child of that child. */
  sid?: number;
  sid2?: number;
  /** Selects a child by a part of its name, instead of by its index `sid`. */
  sn?: string;
  /** Number of frames after which the object returns to its pool by itself. */
  sd?: number;
}

/** Key of the pool for a resource, or for a part of a loaded tree. */
export function poolKey(id: number, sid = -1, sid2 = -1): string {
  if (sid === -1) return String(id);
  return sid2 === -1 ? `${id}_${sid}` : `${id}_${sid}_${sid2}`;
}

/** Key of a request in `ready`, the set of all requests that were answered before. */
export function readyKey({ id, sid = -1, sn }: PoolRequest): string {
  if (sid !== -1) return `${id}-${sid}`;
  return sn ? `${id}-${sn}` : String(id);
}

/** For pools created on demand, by resource id: planned size, and frames until an object returns to the pool. */
export const poolLimits = new Map<number, readonly [limit: number, frames: number]>();
