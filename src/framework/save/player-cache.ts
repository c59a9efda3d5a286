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

/** In the order in which they stand in the stored text. */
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
  /** Takes the save name from the tables even when there is a boot configuration. */
  nameFromTables?: boolean;
  accessorClass?: typeof PlayerValues;
}

/** All progress of the player: changed in memory, written as one record when someone asks for it. */
export class PlayerCache {
  static TABLE_FOLDER = TABLE_FOLDER;
  static TABLE_FILE = TABLE_FILE;
  /** The player's part of the storage key. */
  static saveName = '';
  /** The loader's own copy of the tables, changed in place; before `Init` it holds the stored settings only. */
  static item_json: Partial<PlayerTables> = {};
  /** The live values; none before `Init`. */
  static total_type: Values | undefined;
  static accessor = PlayerValues;
  /** Of the last `Init` that was given any. */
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
  /** Start-up waits while an archive is to come and this is 1; 2: the cloud has had its turn. */
  static cloudDownload = false;
  static cloudState = 0;
  /** Further saves that travel in the archive. */
  static subSaves: SubSave[] | undefined;
  private static cloud: CloudArchive | null = null;
  private static bootConfig: BootConfig | undefined;
  private static readonly writer = new SaveWriter(() => PlayerCache.write());

  /** Boot read, before the engine starts: save name and stored settings. */
  static i(config: BootConfig): void {
    PlayerCache.bootConfig = config;
    PlayerCache.saveName = config.n ?? '';
    const stored = PlayerCache.saveName ? PlayerCache.readStored() : null;
    PlayerCache.item_json = PlayerCache.saveName ? { res: readExtras(stored?.res) } : {};
    // An empty store has also lost whether the archive was ever seen: it is fetched, and compared with what was restored.
    void restoreCopy(PlayerCache.storageKey()).then(() => PlayerCache.initCloud(config, stored !== null));
  }

  /** Runs on beside the start, once the device has the latest record: the cloud's is compared with that. */
  static initCloud(config: BootConfig, hasSave: boolean): void {
    PlayerCache.cloud = CloudArchive.forGame(PlayerCache, config);
    void PlayerCache.cloud?.start(hasSave);
  }

  /** The player's save on the server, null for none. */
  static async downloadArchive(): Promise<Values | null> {
    return (await PlayerCache.cloud?.download()) ?? null;
  }

  static async uploadArchive(attempt = 0): Promise<boolean> {
    return (await PlayerCache.cloud?.upload(attempt)) ?? false;
  }

  /** Puts another record in the place of the save. It comes from outside: one without its tables changes nothing. */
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

  /** Start-up calls it once it has stopped waiting for the save. */
  static afterWait(): void {}

  /** Called at each write that the device refuses. */
  static onRefused(): void {}

  /** Takes over the loaded tables, with the player's record in the place of the start values. */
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

  /** Frame of the last write, -1 before the first. */
  static get lastSaveFrame(): number {
    return PlayerCache.writer.lastFrame;
  }

  /** The same at the last upload. */
  static get lastUploadFrame(): number {
    return PlayerCache.cloud?.lastFrame ?? -1;
  }

  static get writeCount(): number {
    return PlayerCache.writer.count;
  }

  /** Writes at once what waits for the end of the frame. */
  static writePending(): void {
    PlayerCache.writer.flush();
  }

  /** Changes reach the device only through this: one write at the end of the frame, however many ask. */
  static requestSave(): void {
    // Before `Init` there are no values yet: a write would replace the player's record by an empty one.
    if (PlayerCache.total_type) PlayerCache.writer.request();
  }

  /** For good: the record has become another page's. */
  static stopSaving(): void {
    PlayerCache.writer.stopped = true;
  }

  static setPf(list: string): void {
    if (PlayerCache.item_json.res) PlayerCache.item_json.res.pf = list;
    PlayerCache.requestSave();
  }

  /** Name of the list that start-up preloads in place of the configured one. */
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

  /** Nothing for a stored 0, false or empty text, too. */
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
