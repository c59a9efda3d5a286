/** Pools under equal keys in different slots are apart. On demand they are made in the first. */
export enum PoolSlot {
  SLOT0 = 0,
  SLOT1 = 1,
  SLOT2 = 2,
  SLOT3 = 3,
  SLOT4 = 4,
  SLOT5 = 5,
}

export enum PoolLoad {
  /** At once. */
  SHOW_NOW = 0,
  /** While a frame has taken less than 50 ms. */
  SPREAD = 1,
  /** While it has taken less than 33 ms, and one file at a time. */
  IDLE = 2,
}

/** What a borrower asks for. */
export interface PoolRequest {
  /** Resource id. */
  id: number;
  /** Child of the loaded tree that is wanted instead of the whole, and its child. */
  sid?: number;
  sid2?: number;
  /** Part of the child's name, in place of its index. */
  sn?: string;
  /** Comes back by itself after so many frames. */
  sd?: number;
}

/** Requests with equal keys share a pool. */
export function poolKey(id: number, sid = -1, sid2 = -1): string {
  if (sid === -1) return String(id);
  return sid2 === -1 ? `${id}_${sid}` : `${id}_${sid}_${sid2}`;
}

/** Requests with equal keys share a mark in `ready`. */
export function readyKey({ id, sid = -1, sn }: PoolRequest): string {
  if (sid !== -1) return `${id}-${sid}`;
  return sn ? `${id}-${sn}` : String(id);
}

/** Limit and frames until return for pools made on demand, by resource id. */
export const poolLimits = new Map<number, readonly [limit: number, frames: number]>();
