import { loader, storage } from '../../engine';
import { CloudArchive, type SubSave } from '../cloud/cloud-archive';
import type { BootConfig } from '../start/boot-section';
import { type ClassOptions, type Links, linkClasses, loadBoxes } from './linked-classes';
import type { PlayerTables } from './player-tables';
import { PlayerValues } from './player-values';
import { readExtras, restoreSave } from './restore-save';
import { SaveWriter } from './save-writer';
import { keepCopy, restoreCopy } from './second-copy';
import { isRecord, toNumber, type Values } from './stored-values';

const SAVE_PREFIX = 'save_';
const TABLE_FOLDER = 'data/';
const TABLE_FILE = 'meta_tables.json';

/** Fields of the save, in the order in which they are written. */
const SAVED_FIELDS = [
  'version',
  'total_type',
  'user_item_box',
  'user_task_box',
  'user_watch_box',
  'user_equip_box',
  'res',
] as const;

interface CacheOptions extends ClassOptions {
  TABLE_FOLDER?: string;
  TABLE_FILE?: string;
  /** Uses the save name in the player tables, even if the boot configuration has one. */
  nameFromTables?: boolean;
  accessorClass?: typeof PlayerValues;
}

/** All progress of the player. Changes are made in memory; `requestSave` writes everything to the device. */
export class PlayerCache {
  static TABLE_FOLDER = TABLE_FOLDER;
  static TABLE_FILE = TABLE_FILE;
  /** Name of the save, which is part of its storage key. */
  static saveName = '';
  /**
   * Definitions of items and tasks, and the player's progress. `Init` takes this object from the loader and changes it
   * in place. Before that, it contains only `res`, the settings in the save.
   */
  static item_json: Partial<PlayerTables> = {};
  /** The player's current values, such as gold and level; undefined before `Init`. */
  static total_type: Values | undefined;
  static accessor = PlayerValues;
  /** Options of the last `Init` call that had any. */
  static options: CacheOptions | undefined;
  declare static _ItemBox: Links['_ItemBox'];
  declare static _TaskBox: Links['_TaskBox'];
  declare static _ItemCondition: Links['_ItemCondition'];
  declare static _AchieveTask: Links['_AchieveTask'];
  declare static _CheckinTask: Links['_CheckinTask'];
  declare static _DailyTask: Links['_DailyTask'];
  declare static _InviteTask: Links['_InviteTask'];
  declare static _TargetTask: Links['_TargetTask'];
  declare static _LevelTask: Links['_LevelTask'];
  declare static _EquipBox: Links['_EquipBox'];
  declare static _ConditionWatch: Links['_ConditionWatch'];
  /**
   * `cloudDownload`: whether the server's save is downloaded at the start of the game. `cloudState`: 0 before that
   * download, 1 during it (the game waits), 2 after it.
   */
  static cloudDownload = false;
  static cloudState = 0;
  /** Other saves of the game, which are uploaded to the server together with this one. */
  static subSaves: SubSave[] | undefined;
  private static cloud: CloudArchive | null = null;
  private static bootConfig: BootConfig | undefined;
  private static readonly writer = new SaveWriter(() => PlayerCache.write());

  /**
   * Called before the engine starts. Reads the settings in the save, then begins to restore the save from its local
   * copy and from the server.
   */
  static i(config: BootConfig): void {
    PlayerCache.bootConfig = config;
    PlayerCache.saveName = config.n ?? '';
    const stored = PlayerCache.saveName ? PlayerCache.readStored() : null;
    PlayerCache.item_json = PlayerCache.saveName ? { res: readExtras(stored?.res) } : {};
    // `stored` was read before `restoreCopy`: if it is null, the device had lost its save. The server's save is then
    // downloaded too, as it may be further ahead than the local copy.
    void restoreCopy(PlayerCache.storageKey()).then(() => PlayerCache.initCloud(config, stored !== null));
  }

  /**
   * Logs in to the server and, if needed, downloads the save there, in the background. The device's save must be
   * restored from its copy first: the better of the two saves is kept.
   */
  static initCloud(config: BootConfig, hasSave: boolean): void {
    PlayerCache.cloud = CloudArchive.forGame(PlayerCache, config);
    void PlayerCache.cloud?.start(hasSave);
  }

  /** Downloads the player's save from the server; null if there is none. */
  static async downloadArchive(): Promise<Values | null> {
    return (await PlayerCache.cloud?.download()) ?? null;
  }

  static async uploadArchive(attempt = 0): Promise<boolean> {
    return (await PlayerCache.cloud?.upload(attempt)) ?? false;
  }

  /** Replaces the save, for example by the server's. Ignores a record without the player's values, items or tasks. */
  static restoreArchive({ sub_saves, ...record }: Values): void {
    const { total_type, user_item_box, user_task_box } = record;
    if (!isRecord(total_type) || !Array.isArray(user_item_box) || !Array.isArray(user_task_box)) return;
    PlayerCache.store(record);
    PlayerCache.Init();
    const others = isRecord(sub_saves) ? sub_saves : {};
    for (const save of PlayerCache.subSaves ?? []) {
      if (!Object.keys(others).includes(save.saveName)) continue;
      storage.write(save.saveName, others[save.saveName]);
      save.Init();
    }
  }

  /** A game can replace this function. Called at the start, once the save is restored or the time limit has passed. */
  static afterWait(): void {}

  /** A game can replace this function. Called each time the save can't be written to the device. */
  static onRefused(): void {}

  /** Initialises the player's data from the loaded tables, whose start values are replaced by those in the save. */
  static Init(options?: CacheOptions): void {
    if (options) {
      PlayerCache.TABLE_FOLDER = options.TABLE_FOLDER ?? TABLE_FOLDER;
      PlayerCache.TABLE_FILE = options.TABLE_FILE ?? TABLE_FILE;
      PlayerCache.options = options;
    }
    PlayerCache.accessor = options?.accessorClass ?? PlayerValues;
    PlayerCache.accessor.link(PlayerCache);
    linkClasses(PlayerCache, options);

    const tables = loader.get(PlayerCache.tablePath()) as PlayerTables;
    const config = options?.nameFromTables ? undefined : PlayerCache.bootConfig;
    PlayerCache.saveName = config ? (config.n ?? '') : tables.name;
    const isNew = restoreSave(tables, PlayerCache.readStored());
    PlayerCache.item_json = tables;
    PlayerCache.total_type = tables.total_type;
    loadBoxes(PlayerCache, tables);
    if (isNew) PlayerCache.requestSave();
  }

  static loadAndInit(caller: object, callback: () => void): void {
    loader.load(PlayerCache.tablePath(), () => {
      PlayerCache.Init();
      callback.call(caller);
    });
  }

  static tablePath(): string {
    return PlayerCache.TABLE_FOLDER + PlayerCache.TABLE_FILE;
  }

  static setTableFile(name: string): void {
    PlayerCache.TABLE_FILE = name;
  }

  static storageKey(name = PlayerCache.saveName): string {
    return SAVE_PREFIX + name;
  }

  static readStored(name = PlayerCache.saveName): Values | null {
    const stored = storage.read(PlayerCache.storageKey(name));
    return isRecord(stored) ? stored : null;
  }

  static get(key: string): unknown {
    return PlayerCache.total_type?.[key];
  }

  static set(key: string, value: unknown): void {
    if (PlayerCache.total_type) PlayerCache.total_type[key] = value;
  }

  static add(key: string, amount: number): void {
    PlayerCache.set(key, toNumber(PlayerCache.get(key)) + amount);
  }

  static dec(key: string, amount: number): void {
    PlayerCache.add(key, -amount);
  }

  /** Frame number of the last write of the save; -1 before the first write. */
  static get lastSaveFrame(): number {
    return PlayerCache.writer.lastFrame;
  }

  /** Frame number at which the last uploaded save was written to the device; -1 before the first upload. */
  static get lastUploadFrame(): number {
    return PlayerCache.cloud?.lastFrame ?? -1;
  }

  static get writeCount(): number {
    return PlayerCache.writer.count;
  }

  /** Writes a requested save now instead of at the end of the frame. */
  static writePending(): void {
    PlayerCache.writer.flush();
  }

  /** Writes all changes to the device at the end of the frame, once for all requests. */
  static requestSave(): void {
    // Before `Init` there are no values yet: a write would replace the player's save by an empty one.
    if (PlayerCache.total_type) PlayerCache.writer.request();
  }

  /** Stops all writes for good. Called when the game has saved in another browser tab. */
  static stopSaving(): void {
    PlayerCache.writer.stopped = true;
  }

  static setPf(list: string): void {
    if (PlayerCache.item_json.res) PlayerCache.item_json.res.pf = list;
    PlayerCache.requestSave();
  }

  /** Name of the preload list that replaces the one in the boot configuration; null for none. */
  static getPf(): string | null {
    return PlayerCache.item_json.res?.pf || null;
  }

  static clearPf(): void {
    delete PlayerCache.item_json.res?.pf;
    PlayerCache.requestSave();
  }

  static setExtA(key: string, value: unknown): void {
    PlayerCache.setExtra('ext_a', key, value);
  }

  /** An extra value that is stored with the save. Null if it is missing, 0, false or an empty text. */
  static getExtA(key: string): unknown {
    return PlayerCache.item_json.res?.ext_a[key] || null;
  }

  static setExtB(key: string, value: unknown): void {
    PlayerCache.setExtra('ext_b', key, value);
  }

  static getExtB(key: string): unknown {
    return PlayerCache.item_json.res?.ext_b[key] || null;
  }

  private static setExtra(map: 'ext_a' | 'ext_b', key: string, value: unknown): void {
    const res = PlayerCache.item_json.res;
    if (!res) return;
    res[map][key] = value;
    PlayerCache.requestSave();
  }

  private static write(): boolean {
    const record: Values = {};
    for (const field of SAVED_FIELDS) record[field] = PlayerCache.item_json[field];
    const written = PlayerCache.store(record);
    if (!written) PlayerCache.onRefused();
    return written;
  }

  private static store(record: Values): boolean {
    const key = PlayerCache.storageKey();
    const text = JSON.stringify(record);
    const written = storage.writeText(key, text);
    if (written) keepCopy(key, text);
    return written;
  }
}
