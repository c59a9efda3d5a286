export enum LoadoutSlotKind {
  /** A role's main slot. */
  Main = 0,
  /** Further slots of a role. */
  Sub = 1,
  /** One for all roles. */
  Shared = 2,
}

/** No item. */
export const EMPTY = -1;

/** A slot that every role has. */
export class LoadoutSlotDef {
  constructor(
    /** Running number among these. */
    readonly index: number,
    readonly key: string,
    /** Whatever the game wants to know of the slot. */
    readonly data?: unknown,
  ) {}

  clone(): LoadoutSlotDef {
    return new LoadoutSlotDef(this.index, this.key, this.data);
  }
}

export class LoadoutSlot {
  itemId = EMPTY;

  constructor(
    readonly index: number,
    readonly key: string,
    readonly data?: unknown,
  ) {}

  clone(): LoadoutSlot {
    const copy = new LoadoutSlot(this.index, this.key, this.data);
    copy.itemId = this.itemId;
    return copy;
  }
}

export class LoadoutSharedSlot extends LoadoutSlot {
  constructor(
    /** Place among the shared ones. */
    readonly idx: number,
    key: string,
    data?: unknown,
  ) {
    super(-1, key, data);
  }

  override clone(): LoadoutSharedSlot {
    const copy = new LoadoutSharedSlot(this.idx, this.key, this.data);
    copy.itemId = this.itemId;
    return copy;
  }
}

/** The slots of one role: the first definition is its main slot, whatever kind it was given. */
export class LoadoutSlotGroup {
  mainSlot?: LoadoutSlot;
  subs: LoadoutSlot[] = [];

  constructor(
    /** Number of the role. */
    readonly idx: number,
    definitions: readonly LoadoutSlotDef[] = [],
  ) {
    const [main, ...subs] = definitions.map(({ index, key, data }) => new LoadoutSlot(index, key, data));
    this.mainSlot = main;
    this.subs = subs;
  }

  clone(): LoadoutSlotGroup {
    const copy = new LoadoutSlotGroup(this.idx);
    copy.mainSlot = this.mainSlot?.clone();
    copy.subs = this.subs.map((slot) => slot.clone());
    return copy;
  }
}
