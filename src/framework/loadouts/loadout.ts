import { isRecord } from '../save/stored-values';
import { cachePlayer, type LoadoutPlayer } from './loadout-player';
import {
  EMPTY,
  LoadoutSharedSlot,
  type LoadoutSlot,
  LoadoutSlotDef,
  LoadoutSlotGroup,
  LoadoutSlotKind,
} from './loadout-slots';

export interface LoadoutConfig {
  cacheClass?: LoadoutPlayer;
  name: string;
  slots: readonly { kind: LoadoutSlotKind; key: string; data?: unknown; accept: number | string }[];
  /** Number of roles (members of the team), each with its own slots; 1 if missing. */
  rc?: number;
}

/** An item, by its id or its external name. */
type ItemName = number | string;

interface LoadoutDefaults {
  /** Item in the main slot of the first role, or a list with one such item per role. */
  mainSlot?: ItemName | readonly ItemName[];
  /** Items of the further slots, in their order: one list for all roles, or one list per role. */
  subIds?: readonly (ItemName | readonly ItemName[])[];
  sharedIds?: readonly ItemName[];
}

/** Equipment of the player's team: the item in each slot of each role, and in the slots that all roles share. */
export class Loadout {
  /** Whether changes are saved. */
  persist = false;
  _C: LoadoutPlayer = cachePlayer;
  name = '';
  groups: LoadoutSlotGroup[] = [];
  slotDefs: LoadoutSlotDef[] = [];
  shared: LoadoutSharedSlot[] = [];
  /** Kind of each slot, by slot key. */
  kindOf = new Map<string, LoadoutSlotKind>();
  /** Item group (`sid`, such as pets) that fits into each slot, by slot key. */
  acceptOf = new Map<string, number | string>();
  /** Key of the slot into which the items of a group fit, by item group. */
  keyOf = new Map<string, string>();

  constructor(config?: LoadoutConfig, defaults?: LoadoutDefaults, persist = false) {
    if (!config) return;
    this._C = config.cacheClass ?? cachePlayer;
    this.name = config.name;
    this.persist = persist;
    for (const { kind, key, data, accept } of config.slots) {
      if (kind === LoadoutSlotKind.Shared)
        this.shared.push(new LoadoutSharedSlot(this.shared.length, key, data));
      else this.slotDefs.push(new LoadoutSlotDef(this.slotDefs.length, key, data));
      this.kindOf.set(key, kind);
      this.acceptOf.set(key, accept);
      this.keyOf.set(String(accept), key);
    }
    for (let role = 0; role < (config.rc || 1); role++)
      this.groups.push(new LoadoutSlotGroup(role, this.slotDefs));
    const stored = persist ? this._C.readLoadout(this.name) : null;
    if (stored) this.restore(stored);
    else if (defaults) this.applyDefaults(defaults);
  }

  getMainSlot(role = 0): LoadoutSlot | undefined {
    return this.groups[role]?.mainSlot;
  }
  getMain(role = 0): number {
    return this.getMainSlot(role)?.itemId ?? EMPTY;
  }
  setMain(id: number, role = 0, save = true): void {
    this.put(this.getMainSlot(role), id, save);
  }

  getSubSlot(key: string, role = 0): LoadoutSlot | undefined {
    return this.groups[role]?.subs.find((slot) => slot.key === key);
  }
  getSub(key: string, role = 0): number {
    return this.getSubSlot(key, role)?.itemId ?? EMPTY;
  }
  setSub(key: string, id: number, role = 0): void {
    this.put(this.getSubSlot(key, role), id);
  }

  getSharedSlot(key: string): LoadoutSharedSlot | undefined {
    return this.shared.find((slot) => slot.key === key);
  }
  getShared(key: string): number {
    return this.getSharedSlot(key)?.itemId ?? EMPTY;
  }
  setShared(key: string, id: number): void {
    this.put(this.getSharedSlot(key), id);
  }

  getDefData(key: string): unknown {
    return this.slotDefs.find((slot) => slot.key === key)?.data;
  }
  getSharedData(key: string): unknown {
    return this.getSharedSlot(key)?.data;
  }

  getKind(key: string): LoadoutSlotKind | undefined {
    return this.kindOf.get(key);
  }
  getAccept(key: string): number | string {
    return this.acceptOf.get(key) ?? EMPTY;
  }
  /** Key of the slot in which the item fits. */
  slotKeyOfItem(itemId: number): string | undefined {
    return this.keyOf.get(String(this._C.getItemByID(itemId)?.sid));
  }

  /** First slot that contains the item, searched role by role, then in the shared slots. */
  findSlotOfItem(id: number): LoadoutSlot | undefined {
    const slots = this.groups.flatMap(({ mainSlot, subs }) => (mainSlot ? [mainSlot, ...subs] : subs));
    return [...slots, ...this.shared].find((slot) => slot.itemId === id);
  }

  /** True if the item isn't in the slot where it fits. Only the first role and the shared slots are searched. */
  isUnequipped(itemId: number): boolean {
    const key = this.slotKeyOfItem(itemId) ?? '';
    const kind = this.getKind(key);
    if (kind === LoadoutSlotKind.Main) return this.getMain() !== itemId;
    return (kind === LoadoutSlotKind.Shared ? this.getShared(key) : this.getSub(key)) !== itemId;
  }

  /** Creates a copy whose changes are not saved. */
  clone(type: new () => Loadout = Loadout): Loadout {
    const copy = new type();
    copy.name = this.name;
    copy._C = this._C;
    copy.cl(this);
    copy.cd(this);
    return copy;
  }

  /** Copies the slots and their items from another loadout. */
  cl({ groups, slotDefs, shared }: Loadout): void {
    this.groups = groups.map((group) => group.clone());
    this.slotDefs = slotDefs.map((definition) => definition.clone());
    this.shared = shared.map((slot) => slot.clone());
  }

  /** Copies the maps of slot kinds and item groups from another loadout. */
  cd({ kindOf, acceptOf, keyOf }: Loadout): void {
    this.kindOf = new Map(kindOf);
    this.acceptOf = new Map(acceptOf);
    this.keyOf = new Map(keyOf);
  }

  /** Puts the items of a saved loadout back into their slots. Items in slots that no longer exist are skipped. */
  restore(stored: unknown): void {
    const { groups, shared } = isRecord(stored) ? stored : {};
    for (const [role, group] of this.groups.entries()) {
      const old = Array.isArray(groups) ? groups[role] : null;
      if (!isRecord(old)) continue;
      takeItem(group.mainSlot, old.mainSlot);
      takeItems(group.subs, old.subs);
    }
    takeItems(this.shared, shared);
  }

  applyDefaults({ mainSlot, subIds, sharedIds }: LoadoutDefaults): void {
    const mains = Array.isArray(mainSlot) ? mainSlot : [mainSlot];
    for (const [role, item] of mains.entries()) this.give(this.getMainSlot(role), item);
    for (const [role, { subs }] of this.groups.entries()) {
      const own = subIds?.[role];
      const items = Array.isArray(own) ? own : (subIds as readonly ItemName[] | undefined);
      for (const [i, slot] of subs.entries()) this.give(slot, items?.[i]);
    }
    for (const [i, slot] of this.shared.entries()) this.give(slot, sharedIds?.[i]);
    this.store();
    this._C.save();
  }

  /** Adds the item to the player's items if the player has none of it. Ids below 1 are ignored. */
  ensureOwned(id: number): void {
    const item = id > 0 ? this._C.getItemByID(id) : undefined;
    if (item && !this._C.getUserBoxItem(item)?.num) this._C.incItem(item);
  }

  /** Data for the save: all fields but `_C`, the access to the player's data. */
  toJSON(): object {
    const { _C, ...stored } = this;
    return stored;
  }

  private give(slot: LoadoutSlot | undefined, item: ItemName | undefined): void {
    if (!slot || (typeof item !== 'number' && typeof item !== 'string')) return;
    slot.itemId = typeof item === 'string' ? this._C.getItemIdByAe(item) : item;
    this.ensureOwned(slot.itemId);
  }

  private put(slot: LoadoutSlot | undefined, id: number, save = true): void {
    if (!slot) return;
    slot.itemId = id;
    if (save) this.store();
  }

  private store(): void {
    if (this.persist) this._C.storeLoadout(this.name, JSON.parse(JSON.stringify(this)));
  }
}

function takeItem(slot: LoadoutSlot | undefined, stored: unknown): void {
  if (slot && isRecord(stored) && typeof stored.itemId === 'number') slot.itemId = stored.itemId;
}

function takeItems(slots: readonly LoadoutSlot[], stored: unknown): void {
  if (!Array.isArray(stored)) return;
  for (const slot of slots)
    takeItem(
      slot,
      stored.find((old) => isRecord(old) && old.key === slot.key),
    );
}
