/*
 * Gives `ServerFacade` one interface to the operations server, whichever login the platform needs.
 * The constructor picks a client by the configured alias, and the forwarding fields pass calls on
 * to it under the facade's names. A few methods do more: they store default start data, tidy the
 * switch entries or reorder arguments.
 */
import type { Answer } from '../channel/empty-operations';
import { forwardTo } from '../channel/forward-to';
import { param } from '../settings/layer-state';
import { LOGIN_ADAPTERS } from './login-adapters';
import type { ServerClient } from './server-client';
import type { StartData } from './server-start';

/** One remote switch, as sent by the operations server. */
export interface CustomiseEntry {
  name: string;
  value: unknown;
  /**
   * Only `LIST` matters here; an entry with another type, or none, keeps its value as sent.
   */
  type?: number;
}

/** Type of a switch whose value is a comma-separated list. */
const LIST = 3;

/** Connection to the operations server, with the platform's own login. Does nothing on platforms without a login. */
export class ServerPlatform {
  /**
   * Null if the alias has no adapter; `makeServer` then discards the whole connection.
   */
  readonly PlatformSdk: ServerClient | null;
  /**
   * Must stay above the forwarding fields, which read it while they are initialised. It is a
   * function because `PlatformSdk` is assigned only afterwards, in the constructor's body.
   */
  private readonly sdk = () => this.PlatformSdk;

  readonly register_callback = forwardTo(this.sdk, 'register_callback');
  readonly init_app = forwardTo(this.sdk, 'initApp');
  readonly on_show = forwardTo(this.sdk, 'onShow');
  readonly jump_out = forwardTo(this.sdk, 'jumpOut');
  readonly user_count = forwardTo(this.sdk, 'userCount');
  readonly get_slide = forwardTo(this.sdk, 'get_slide');
  readonly get_token = forwardTo(this.sdk, 'get_token');
  readonly get_switch = forwardTo(this.sdk, 'get_switch');
  readonly get_ucode = forwardTo(this.sdk, 'get_ucode');
  readonly get_userInfo = forwardTo(this.sdk, 'get_userInfo');
  /**
   * Takes the group first, unlike `update_level_info` below, which wraps it.
   */
  readonly update_rank_info = forwardTo(this.sdk, 'update_level_info');
  readonly get_world_rank = forwardTo(this.sdk, 'get_world_rank');
  readonly append_share_info = forwardTo(this.sdk, 'appendShare');
  readonly get_share_info = forwardTo(this.sdk, 'getShareInfo');
  readonly get_shared_rewards = forwardTo(this.sdk, 'getSharedRewards');
  readonly explain_platform_data = forwardTo(this.sdk, 'explain_platform_data');
  readonly get_user_data = forwardTo(this.sdk, 'get_user_data');
  readonly update_user_data = forwardTo(this.sdk, 'update_user_data');
  readonly subscribe_game = forwardTo(this.sdk, 'subscribeGame');
  readonly subscribeGame = forwardTo(this.sdk, 'subscribeGame');
  readonly report_game_data = forwardTo(this.sdk, 'report_game_data');
  readonly request = forwardTo(this.sdk, 'request');
  readonly report_log = forwardTo(this.sdk, 'report_log');
  readonly feed_finish = forwardTo(this.sdk, 'feed_finish');
  readonly feed_setting = forwardTo(this.sdk, 'feed_setting');

  /**
   * The alias is looked up at each construction. Passing null for `Adapter` skips the lookup and
   * leaves the connection without a client.
   */
  constructor(
    readonly PlatformObj: object,
    Adapter = LOGIN_ADAPTERS[param().YW.ALIAS] ?? null,
  ) {
    this.PlatformSdk = Adapter && new Adapter(PlatformObj);
  }

  /** Sets the start data that applies until the server answers, and the callback for a failed start. */
  register_init_fail_callback(data: StartData, failed: Answer): void {
    // Has to run before the start: the defaults overwrite the stored data, so later they would
    // replace the server's reply. Fields missing from `data` are blanked too.
    this.PlatformSdk?.from_default(data).register_callback('init_fail_callback', failed);
  }

  init_game(started: Answer): void {
    // Without a client, `started` never runs.
    this.PlatformSdk?.init_game(started);
  }

  get_customise(): CustomiseEntry[] {
    const entries = this.PlatformSdk?.get_customise();
    // The client returns an empty object if it has no switches stored.
    if (!Array.isArray(entries)) return [];
    // Null entries pass through, so the consumer must skip them. A list entry is copied, which
    // leaves the client's own data unchanged.
    return entries.map((entry) => (entry?.type === LIST ? { ...entry, value: split(entry.value) } : entry));
  }

  get_statistic(): void {}

  update_level_info(
    level: number,
    avatarUrl?: string,
    nickName?: string,
    callback?: Answer | null,
    group = 'level',
  ): void {
    // Moves the group to the front: (3, "a", "n") is passed on as ("level", 3, "a", "n",
    // undefined).
    this.update_rank_info(group, level, avatarUrl, nickName, callback);
  }
}

/**
 * Removes whitespace inside items as well: " 1, 2 " gives "1" and "2", and "a b" gives "ab".
 * `String` lets a bare number such as 5 become a list of one item.
 */
const split = (value: unknown): string[] => String(value).replace(/\s/g, '').split(',');
