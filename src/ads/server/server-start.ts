import type { Answer } from '../channel/empty-operations';
import { hasSucceeded, type ServerReply, ServerRequests } from './server-requests';

/** Data that the server sends at the start: switches, lists, and the player's token and invitation code. */
export interface StartData {
  token?: string;
  ucode?: string;
  customise?: unknown;
  advertisement?: unknown;
  slide?: unknown;
  switch?: unknown;
}

const STORED_UNDER: Record<keyof StartData, string> = {
  token: 'server_init_token',
  customise: 'server_init_customise',
  advertisement: 'server_init_advertisement',
  slide: 'server_init_slide',
  switch: 'server_init_switch',
  ucode: 'server_user_ucode',
};

const TRIES = 3;

/** Fetches the start data, with or without a login. On failure, runs the callback "init_fail_callback". */
export abstract class ServerStart extends ServerRequests {
  /** 0 if the last start has failed, otherwise 1. */
  init_status = 1;
  readonly input_cache = this.SysConfig.get_input_cache;
  /** Details of the player from the last login. */
  userInfo: { openid?: string } & Record<string, unknown> = {};

  /** Logs in on the platform and on the server; the callback gets the start data. */
  abstract login(callback: Answer): void;
  /** Details of how the game was launched, in the server's format. */
  abstract getLaunchOptionsSyncData(): object;
  /** Calls `callback` at each return to the game, with details of how the player opened it. */
  abstract getOnShowData(callback: (launch: object) => void): void;

  /** Fetches the start data without a login. The last try uses the server's second address. */
  init_game(callback?: Answer, tries = TRIES, address = ''): void {
    if (tries <= 0) return;
    const failed = (failure: unknown) => {
      if (tries > 1) {
        this.init_game(callback, tries - 1, tries === 2 ? this.SysConfig.get_retry_url : this.api_url);
        return;
      }
      this.init_status = 0;
      this.run_callback('init_fail_callback', failure);
    };
    const replied = (reply: ServerReply) => {
      if (!hasSucceeded(reply)) {
        failed(reply);
        return;
      }
      this.init_status = 1;
      this.init_server_data(reply.data);
      callback?.(reply.data);
    };
    this.post('game.init_app', {}, replied, failed, address || this.api_url);
  }

  /** Logs in and fetches the start data. */
  initApp(callback?: Answer): void {
    const launch = this.getLaunchOptionsSyncData();
    this.login((data) => {
      this.start(launch);
      callback?.(data);
      this.run_callback('init_app', data);
    });
  }

  /** Sends a login to the server, without retries. `refused` runs if the server rejects it. */
  login_sys(
    login: object,
    callback: (reply: ServerReply) => void,
    refused: Answer = (reply) => this.run_callback('init_fail_callback', reply),
  ): void {
    if (this.SysConfig.debugCode) return;
    const replied = (reply: ServerReply) => (hasSucceeded(reply) ? callback(reply) : refused(reply));
    // Some platforms' logins contain a `token` too, which must replace the one from `build_data`.
    const data = { ...this.build_data('user.login'), ...login };
    this._ajax({ data, success: replied, error: () => this.run_callback('init_fail_callback', {}) });
  }

  /** Reports a start of the game to the server's statistics. */
  start(launch: object = {}, callback?: Answer | null): void {
    this.post('statistic.start', launch, callback, callback ?? undefined);
  }

  /** Reports each return to the game to the server's statistics. */
  onShow(callback?: Answer | null): void {
    this.getOnShowData((launch) => {
      this.start(launch);
      callback?.(launch);
      this.run_callback('on_show', launch);
    });
  }

  init_server_data(data?: StartData | null): this {
    if (this.input_cache) this.Storage.set('init_server_data', data ?? {});
    for (const [field, key] of Object.entries(STORED_UNDER)) {
      this.Storage.set(key, data?.[field as keyof StartData] ?? '');
    }
    return this;
  }

  /** Sets the start data that applies until the server answers. */
  from_default(data: StartData): this {
    return this.init_server_data(data);
  }

  get_ucode(): string {
    return this.Storage.get(STORED_UNDER.ucode, true) as string;
  }

  get_customise(): unknown {
    return this.Storage.get(STORED_UNDER.customise) || {};
  }

  get_advertisement(): unknown {
    return this.Storage.get(STORED_UNDER.advertisement) || {};
  }

  get_slide(): unknown {
    return this.Storage.get(STORED_UNDER.slide) || {};
  }

  get_switch(): unknown {
    return this.Storage.get(STORED_UNDER.switch) || {};
  }

  get_userInfo(): Record<string, unknown> {
    return this.userInfo;
  }

  getInitStatus(): number {
    return this.init_status;
  }
}
