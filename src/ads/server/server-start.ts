import type { Answer } from '../channel/empty-operations';
import { hasSucceeded, type ServerReply, ServerRequests } from './server-requests';

/** What the server knows to begin with: switches, lists, and who the player is to it. */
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

/** Gets the start-up data, after a login or without one. Each start ends in its callback or in "init_fail_callback". */
export abstract class ServerStart extends ServerRequests {
  /** 0 once a start has failed for good. */
  init_status = 1;
  readonly input_cache = this.SysConfig.get_input_cache;
  /** The player as the last login told. */
  userInfo: { openid?: string } & Record<string, unknown> = {};

  /** Logs in on the platform and on the server; the callback gets the start-up data. */
  abstract login(callback: Answer): void;
  /** How the game was launched. */
  abstract getLaunchOptionsSyncData(): object;
  /** Tells at each return to the game how the player came. */
  abstract getOnShowData(callback: (launch: object) => void): void;

  /** Without a login. The last of the tries goes to the second address. */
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

  /** With a login. */
  initApp(callback?: Answer): void {
    const launch = this.getLaunchOptionsSyncData();
    this.login((data) => {
      this.start(launch);
      callback?.(data);
      this.run_callback('init_app', data);
    });
  }

  /** One try. `refused` hears of a server that does not take the login. */
  login_sys(
    login: object,
    callback: (reply: ServerReply) => void,
    refused: Answer = (reply) => this.run_callback('init_fail_callback', reply),
  ): void {
    if (this.SysConfig.debugCode) return;
    const replied = (reply: ServerReply) => (hasSucceeded(reply) ? callback(reply) : refused(reply));
    // Some platforms' logins are a token too: it must not give way to the server's own.
    const data = { ...this.build_data('user.login'), ...login };
    this._ajax({ data, success: replied, error: () => this.run_callback('init_fail_callback', {}) });
  }

  /** Counts a start of the game. */
  start(launch: object = {}, callback?: Answer | null): void {
    this.post('statistic.start', launch, callback, callback ?? undefined);
  }

  /** Counts every return to the game. */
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

  /** In force until the server answers. */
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
