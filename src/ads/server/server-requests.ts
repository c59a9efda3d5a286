import { clock } from '../../engine';
import type { Answer } from '../channel/empty-operations';
import { sendJson } from './send-json';
import { ServerConfig } from './server-config';
import { ServerStorage } from './server-storage';

const TIME_LIMIT = 10_000;

interface ServerRequest {
  /** Puts the data into the envelope of this action. */
  action?: string;
  /** The operations server when left out. */
  url?: string;
  data?: object;
  /** Milliseconds. */
  timeout?: number;
  success?: Answer;
  error?: Answer;
}

/** What the operations server answers to every action. */
export interface ServerReply {
  code?: unknown;
  // biome-ignore lint/suspicious/noExplicitAny: each action has data of its own.
  data?: any;
}

export const hasSucceeded = (reply: ServerReply | null): boolean => Number(reply?.code) === 1;

/** Talks to the operations server: the envelope that every request has, and the way there and back. */
export class ServerRequests {
  readonly SysConfig = new ServerConfig();
  readonly Storage = new ServerStorage(this.PlatformObj);
  readonly appid = this.SysConfig.get_appid;
  readonly game_version = this.SysConfig.get_game_version;
  readonly alias = this.SysConfig.get_alias;
  readonly api_url = this.SysConfig.get_apiurl;
  readonly version = this.SysConfig.get_version;
  private readonly __callback = new Map<string, Answer>();

  constructor(readonly PlatformObj: object | null) {}

  register_callback(name: string, callback: Answer): void {
    this.__callback.set(name, callback);
  }

  run_callback(name: string, value?: unknown): void {
    this.__callback.get(name)?.(value);
  }

  get_token(): string {
    return this.Storage.get('server_init_token', true) as string;
  }

  /** The payload in its envelope. Only the two addresses of the operations server get to know the token. */
  build_data(action: string, payload: object = {}, url = this.api_url): object {
    const isOurs = url === this.api_url || url === this.SysConfig.get_retry_url;
    return {
      ...payload,
      operate: `${this.alias}.${this.version}.${action}`,
      token: isOurs ? this.get_token() : '',
      appid: this.appid,
      send_time: clock.wallClock(),
      game_version: this.game_version,
    };
  }

  /** For requests of the game's own. */
  request({ action, ...request }: ServerRequest, async = true, method = 'post'): void {
    const url = request.url || this.api_url;
    const data = action ? this.build_data(action, request.data, url) : request.data;
    this._ajax({ ...request, url, data }, async, method);
  }

  /** Sends nothing, and answers nothing, without data. */
  _ajax(
    { url, data, timeout = TIME_LIMIT, success, error }: ServerRequest,
    async = true,
    method = 'post',
  ): void {
    if (!data) return;
    const headers = { 'content-type': 'application/json' };
    sendJson({ url: url || this.api_url, method, headers, data, timeout, async }, success, error);
  }

  protected post(
    action: string,
    payload: object,
    success?: Answer | null,
    error?: Answer,
    url = this.api_url,
  ): void {
    this._ajax({ url, data: this.build_data(action, payload, url), success: success ?? undefined, error });
  }
}
