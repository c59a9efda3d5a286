export enum LoadoutSlotKind {
  /** Main slot. Each role (member of the team) has one. */
  Main = 0,
  /** Further slot that each role has. */
  Sub = 1,
  /** Slot that all roles share. */
  Shared = 2,
}

/** Item id of an empty slot. */
export const EMPTY = -1;

/** Definition of a slot that each role has. */
export class LoadoutSlotDef {
  constructor(
    /** Index in the list of slot definitions. */
    readonly index: number,
    readonly key: string,
    /** Any data that the game attaches to the slot. */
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
    /** Index among the shared slots. */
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

/** The slots of one role (member of the team). The first definition becomes the main slot, whatever its kind. */
export class LoadoutSlotGroup {
  mainSlot?: LoadoutSlot;
  subs: LoadoutSlot[] = [];

  constructor(
    /** Index of the role in the team, from 0. */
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
