import { clock, host, storage } from '../../engine';
import type { PlayerCache } from '../save/player-cache';
import { isRecord, type Values } from '../save/stored-values';
import type { BootConfig } from '../start/boot-section';
import { CLOUD_TEXTS, type CloudConfig, type CloudPlatform } from './cloud-platform';
import { CloudSession } from './cloud-session';
import { readCompact } from './compact-reader';
import { writeCompact } from './compact-writer';
import { timedRequest } from './timed-request';

const ONCE = 1;
const ALWAYS = 2;
/** Longest time in ms that the game's start waits for the archive. */
const START_TIME = 10_000;
/** Time limit in ms for a download. */
const DOWNLOAD_TIME = 3000;
/** Time limit in ms for a download if archives are only downloaded on request (mode 0). */
const PATIENT_DOWNLOAD_TIME = 10_000;
/** Storage key of a flag that stays set until the server has answered whether it has an archive of the player. */
const UNSEEN = 'archive_unseen';

/** Further save of the game, uploaded together with the main one. */
export interface SubSave {
  /** Storage key of this save, including any prefix. */
  saveName: string;
  readStored(): Values | null;
  Init(): void;
}

/** Keeps a copy of the save on a server, for apps in which players log in. */
export class CloudArchive {
  private readonly session: CloudSession;
  /** The save's `writeCount` at the last upload: if it is unchanged, there is nothing to upload. */
  private uploaded = -1;
  /** Frame in which the last uploaded save had been written to the device; -1 before the first upload. */
  lastFrame = -1;

  private constructor(
    private readonly cache: typeof PlayerCache,
    private readonly platform: CloudPlatform,
    private readonly config: CloudConfig,
    private readonly channel: number,
  ) {
    this.session = new CloudSession(platform, config.server, { pn: cache.saveName, h: channel });
  }

  /** Null outside an app, or if the release channel `h` has no cloud saves. */
  static forGame(cache: typeof PlayerCache, { cloud, h = 0 }: BootConfig): CloudArchive | null {
    const { platform } = host;
    if (!platform || !cloud || !(cloud.h ?? [0]).includes(h)) return null;
    return new CloudArchive(cache, platform as unknown as CloudPlatform, cloud, h);
  }

  /**
   * Logs the player in and, depending on `mode`, downloads the archive, which replaces the local save if it is better.
   * The game waits while `cloudState` is 1, at most for `START_TIME`; a later archive is ignored.
   */
  async start(hasSave: boolean): Promise<void> {
    const { cache, platform, config } = this;
    const { mode = 0 } = config;
    if (mode === ONCE || mode === ALWAYS) platform.onHide?.(() => void this.upload());
    cache.cloudDownload = mode === ALWAYS || (mode === ONCE && (!hasSave || isUnseen()));
    if (cache.cloudDownload) {
      cache.cloudState = 1;
      storage.write(UNSEEN, true);
    }
    const end = () => {
      clock.clear(this, end);
      cache.cloudState = 2;
    };
    clock.once(START_TIME, this, end);
    try {
      const session = await this.session.get();
      const record = session && cache.cloudState === 1 ? await this.fetch() : undefined;
      if (record !== undefined && cache.cloudState === 1) {
        if (record && this.isBetter(record)) cache.restoreArchive(record);
        storage.remove(UNSEEN);
      }
    } catch {
      // The game continues with the save on the device.
    }
    if (cache.cloudState !== 2) end();
  }

  async download(): Promise<Values | null> {
    return (await this.fetch()) ?? null;
  }

  /** Downloads the archive: null if there is none or it can't be read, undefined if the server didn't answer. */
  private async fetch(): Promise<Values | null | undefined> {
    const { cdn, mode } = this.config;
    const { openid } = this.session;
    if (!cdn || !openid) return null;
    const { FILE_SEP, FILE_SUFFIX, DOWNLOAD_METHOD, MISSING_MARK } = CLOUD_TEXTS;
    const file = `${this.channel}${FILE_SEP}${encodeURIComponent(openid)}${FILE_SUFFIX}`;
    const url = `${cdn}/${encodeURIComponent(this.cache.saveName)}/${file}`;
    const time = mode ? DOWNLOAD_TIME : PATIENT_DOWNLOAD_TIME;
    const answer = await timedRequest(this.platform, time, url, DOWNLOAD_METHOD);
    if (answer === undefined) return undefined;
    if (typeof answer !== 'string') return null;
    // The answer begins with a header, which ends at the first "}". An answer without "}" is only a message.
    const head = answer.slice(0, answer.indexOf('}') + 1) || answer;
    if (head.includes(MISSING_MARK)) return null;
    try {
      const record = readCompact(answer.slice(head.length));
      return isRecord(record) ? record : null;
    } catch {
      return null;
    }
  }

  /**
   * Uploads the local save; true if the server accepted it. Nothing is uploaded before the server has answered the
   * download at the game's start: a new save could replace an older, better one.
   */
  async upload(attempt = 0): Promise<boolean> {
    const { cache, config } = this;
    if (config.mode && isUnseen()) return false;
    cache.writePending();
    const writes = cache.writeCount;
    if (!config.server || this.uploaded === writes) return false;
    const session = this.session.stored ?? (await this.session.get());
    if (!session) return false;
    const before = this.uploaded;
    this.uploaded = writes;
    const { UPLOAD_PATH, UPLOAD_METHOD, RELOGIN_MARK } = CLOUD_TEXTS;
    const url = config.server + UPLOAD_PATH;
    const answer = await timedRequest(this.platform, 0, url, UPLOAD_METHOD, this.body(session));
    const error = isRecord(answer) ? answer.error : 'no answer';
    if (!error) {
      this.lastFrame = cache.lastSaveFrame;
      return true;
    }
    this.uploaded = before;
    if (attempt > 0 || !String(error).includes(RELOGIN_MARK)) return false;
    await this.session.login();
    return this.upload(attempt + 1);
  }

  private body(session: object): object {
    const { cache, config, channel } = this;
    const record = cache.readStored() ?? {};
    const { cmp_path } = config;
    const value = cmp_path ? follow(cmp_path, record) : undefined;
    if (cache.subSaves)
      record.sub_saves = Object.fromEntries(cache.subSaves.map((save) => [save.saveName, save.readStored()]));
    return {
      ...session,
      pn: cache.saveName,
      h: channel,
      cache: writeCompact(record),
      ...(value === undefined ? {} : { cmp_path, kv: value }),
    };
  }

  /** Whether the archive should replace the save on the device. */
  private isBetter(record: Values): boolean {
    const { cmp_path } = this.config;
    const own = this.cache.readStored();
    if (!own) return true;
    // Without `cmp_path`, levels are compared: an archive with a lower level is outdated.
    if (!cmp_path) return !(Number(follow(GRADE, own)) > Number(follow(GRADE, record)));
    const [theirs, ours] = [follow(cmp_path, record), follow(cmp_path, own)];
    return theirs !== undefined && ours !== undefined && Number(theirs) > Number(ours);
  }
}

const isUnseen = () => storage.read(UNSEEN) !== null;

const GRADE = 'total_type.grade';

/** The value at a path such as "total_type.grade"; undefined if the path doesn't exist. */
function follow(path: string, record: Values): unknown {
  let value: unknown = record;
  for (const key of path.split('.')) {
    if (typeof value !== 'object' || value === null || !Object.keys(value).includes(key)) return undefined;
    value = (value as Values)[key];
  }
  return value;
}
