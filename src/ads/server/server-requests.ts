import { clock } from '../../engine';
import type { Answer } from '../channel/empty-operations';
import { sendJson } from './send-json';
import { ServerConfig } from './server-config';
import { ServerStorage } from './server-storage';

const TIME_LIMIT = 10_000;

interface ServerRequest {
  /** Name of a server action. If set, `data` gets the fields that every action needs, such as the player's token. */
  action?: string;
  /** Defaults to the operations server. */
  url?: string;
  data?: object;
  /** Milliseconds. */
  timeout?: number;
  success?: Answer;
  error?: Answer;
}

/** Reply of the operations server to any action. */
export interface ServerReply {
  code?: unknown;
  // biome-ignore lint/suspicious/noExplicitAny: each action has data of its own.
  data?: any;
}

export const hasSucceeded = (reply: ServerReply | null): boolean => Number(reply?.code) === 1;

/** Sends requests to the operations server, with the fields that every request needs. */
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

  /** Returns `payload` plus the fields that every action needs. Only the operations server gets the player's token. */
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

  /** Sends a request to `url`, by default the operations server. */
  request({ action, ...request }: ServerRequest, async = true, method = 'post'): void {
    const url = request.url || this.api_url;
    const data = action ? this.build_data(action, request.data, url) : request.data;
    this._ajax({ ...request, url, data }, async, method);
  }

  /** Sends a request. Without data it does nothing, and no callback runs. */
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
