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
  /** Number of roles. */
  rc?: number;
}

/** An item by its id or by its name outside the game. */
type ItemName = number | string;

interface LoadoutDefaults {
  /** For the first role, or one for each. */
  mainSlot?: ItemName | readonly ItemName[];
  /** One list for all roles, or one for each; in the order of the slots. */
  subIds?: readonly (ItemName | readonly ItemName[])[];
  sharedIds?: readonly ItemName[];
}

/** Which item each role of the player's team has in each of its slots, and what all of them share. */
export class Loadout {
  /** Changes are stored. */
  persist = false;
  _C: LoadoutPlayer = cachePlayer;
  name = '';
  groups: LoadoutSlotGroup[] = [];
  slotDefs: LoadoutSlotDef[] = [];
  shared: LoadoutSharedSlot[] = [];
  /** By the key of a slot: its kind, and the group of items that belongs there; and back from the group. */
  kindOf = new Map<string, LoadoutSlotKind>();
  acceptOf = new Map<string, number | string>();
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
  /** The slot in which such an item belongs. */
  slotKeyOfItem(itemId: number): string | undefined {
    return this.keyOf.get(String(this._C.getItemByID(itemId)?.sid));
  }

  /** Role by role, and then what they share. */
  findSlotOfItem(id: number): LoadoutSlot | undefined {
    const slots = this.groups.flatMap(({ mainSlot, subs }) => (mainSlot ? [mainSlot, ...subs] : subs));
    return [...slots, ...this.shared].find((slot) => slot.itemId === id);
  }

  /** Whether the first role has another item, or none, in the slot of this one. */
  isUnequipped(itemId: number): boolean {
    const key = this.slotKeyOfItem(itemId) ?? '';
    const kind = this.getKind(key);
    if (kind === LoadoutSlotKind.Main) return this.getMain() !== itemId;
    return (kind === LoadoutSlotKind.Shared ? this.getShared(key) : this.getSub(key)) !== itemId;
  }

  /** A copy that stores nothing. */
  clone(type: new () => Loadout = Loadout): Loadout {
    const copy = new type();
    copy.name = this.name;
    copy._C = this._C;
    copy.cl(this);
    copy.cd(this);
    return copy;
  }

  /** Copies the lists of another one. */
  cl({ groups, slotDefs, shared }: Loadout): void {
    this.groups = groups.map((group) => group.clone());
    this.slotDefs = slotDefs.map((definition) => definition.clone());
    this.shared = shared.map((slot) => slot.clone());
  }

  /** Copies its maps. */
  cd({ kindOf, acceptOf, keyOf }: Loadout): void {
    this.kindOf = new Map(kindOf);
    this.acceptOf = new Map(acceptOf);
    this.keyOf = new Map(keyOf);
  }

  /** What was stored may be older than the slots of today: only what fits is taken. */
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

  /** Gives the player an item that he does not have; item 0 is none. */
  ensureOwned(id: number): void {
    const item = id > 0 ? this._C.getItemByID(id) : undefined;
    if (item && !this._C.getUserBoxItem(item)?.num) this._C.incItem(item);
  }

  /** For the save: without the player's own data. */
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
