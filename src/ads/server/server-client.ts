/*
 * Sends the game's running requests, such as ranks, invitations, player data, feeds and logs,
 * through the inherited `post`. Each method names an action, builds its data and decides what the
 * caller hears: some pass the reply on as it is, some only a successful one, and a few also report
 * failure. Player data and the reported sharers are also kept in `Storage`, so their local copies
 * must stay in step with what the server was told.
 */
import type { Answer } from '../channel/empty-operations';
import { hasSucceeded, type ServerReply } from './server-requests';
import { ServerStart } from './server-start';
import { UserDataScrambler } from './user-data-scrambler';

type Callback = Answer | null;

/** Another game that the player switches to. */
interface JumpTarget {
  _id?: unknown;
  toAppid?: string;
  pkgName?: string;
  path?: string;
}

const USER_DATA = 'server_init_user_data';
const SHARERS = 'share_local_data';
const FEED_FAILED = { code: 0, msg: '请求失败' };

/** Requests to the operations server while the game runs. Most don't tell the caller when they fail. */
export abstract class ServerClient extends ServerStart {
  jumpOut({ toAppid, _id }: JumpTarget, callback?: Callback): void {
    // The caller's own callback runs before the one registered for 'jump_out', and both get the
    // whole reply.
    this.post('statistic.jump_out', { to_appid: toAppid, _id }, (reply) => {
      callback?.(reply);
      this.run_callback('jump_out', reply);
    });
  }

  update_level_info(
    group: string,
    level: number,
    avatarUrl?: string,
    nickName?: string,
    callback?: Callback,
  ): void {
    this.post(
      'rank.receive_level',
      { rank_group: group || 'level', level, avatarUrl, nickName },
      (reply) => callback?.(hasSucceeded(reply)),
      () => callback?.(false),
    );
  }

  get_world_rank(callback?: Callback, group = 'level'): void {
    this.post('rank.get_world_rank', { rank_group: group }, (reply: ServerReply) => {
      // A rejected request is silent, so a caller that shows a waiting state can't rely on this
      // callback to end it.
      if (hasSucceeded(reply)) callback?.(reply.data);
    });
  }

  /** Sends data that the platform has encrypted; the server decrypts it. */
  explain_platform_data(iv: string, encryptedData: string, callback?: Callback): void {
    if (this.SysConfig.debugCode) return;
    const replied = (reply: ServerReply) => {
      if (hasSucceeded(reply)) callback?.(reply);
    };
    const { get_retry_url } = this.SysConfig;
    this.post('user.explain_platform_data', { iv, encryptedData }, replied, undefined, get_retry_url);
  }

  update_user_data(record: object, callback?: Callback): void {
    // Stored before the upload, so the local copy is up to date even if the request fails. It is
    // kept as a plain record; only the uploaded text is scrambled.
    this.Storage.set(USER_DATA, record);
    const user_data = UserDataScrambler.encrypt(JSON.stringify(record));
    this.post('user.update_user_data', { user_data }, callback);
  }

  /**
   * Downloads the player data last uploaded by `update_user_data`. `callback` doesn't run if the data can't be read.
   */
  get_user_data(callback?: Callback): void {
    this.post('user.get_user_data', {}, (reply: ServerReply) => {
      // Without a callback the reply isn't read at all, and the local copy stays as it was.
      const record = hasSucceeded(reply) && callback ? readUserData(reply.data?.user_data) : null;
      if (!record) return;
      // The downloaded record replaces the local one before the callback sees it.
      this.Storage.set(USER_DATA, record);
      callback?.(record);
    });
  }

  /** Reports which player (`sharer`) invited this one, once for each inviting player. */
  appendShare(sharer: string, callback?: Callback): void {
    // A function, so the list is read again when the reply arrives. A sharer added by another
    // request in the meantime would be lost if the earlier list were written back.
    const told = () => (this.Storage.get(SHARERS) || []) as string[];
    if (told().includes(sharer)) return;
    this.post('share.append_share', { sharer }, (reply) => {
      // Remembered only after a reply, so a report that failed can be sent again later.
      this.Storage.set(SHARERS, [...told(), sharer]);
      callback?.(reply);
    });
  }

  getShareInfo(callback?: Callback): void {
    this.post('share.get_share_info', {}, callback);
  }

  getSharedRewards(count: number, callback?: Callback): void {
    this.post('share.get_shared_rewards', { count }, callback);
  }

  subscribeGame(callback?: Callback): void {
    this.post('user.subscribe_game', { count: 1 }, callback);
  }

  report_game_data(record: unknown, callback?: Callback, failed?: Callback): void {
    this.post('user.report_game_data', { report: JSON.stringify(record) }, callback, () =>
      failed?.('上报游戏数据失败'),
    );
  }

  userCount(code: string, ratio: number, callback?: Callback): void {
    this.post('user.count', { d_code: code, ratio }, callback);
  }

  /** Sends a log entry. `_token` is ignored: the request uses the server's own token. */
  report_log(_token: string, tag: string, log: unknown): void {
    // The text 'undefined' is sent on purpose of the fallback, because JSON would leave out a
    // field that is really undefined.
    const openid = this.userInfo.openid ?? 'undefined';
    const { get_retry_url } = this.SysConfig;
    this.post('statistic.report_log', { tag, log, openid }, null, undefined, get_retry_url);
  }

  feed_finish(scene: unknown, contentId: string, callback?: Callback): void {
    // One callback hears both outcomes, so the caller has to check `code`, which is 0 in
    // `FEED_FAILED`.
    this.post('user.feed_finish', { feed: { scene, contentId } }, callback, () => callback?.(FEED_FAILED));
  }

  /** `recallTime` is in milliseconds; the server gets seconds. */
  feed_setting(
    scene: unknown,
    contentId: string,
    recallTime: number,
    extra?: unknown,
    callback?: Callback,
  ): void {
    // Rounded to the nearest second, so a time below 500 ms is sent as 0.
    const feed = { scene, contentId, recallTime: Math.round(recallTime / 1000), extra };
    this.post('user.feed_setting', { feed }, callback, () => callback?.(FEED_FAILED));
  }
}

/**
 * Gives null for text that can't be unscrambled or parsed, which `get_user_data` treats as no
 * data.
 */
function readUserData(text: string): object | null {
  try {
    return JSON.parse(UserDataScrambler.decrypt(text));
  } catch {
    return null;
  }
}
