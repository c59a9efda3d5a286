import { param } from '../settings/layer-state';

/** Settings of the operations server, read from the release settings at each access. */
export class ServerConfig {
  get get_apiurl(): string {
    return param().YW.API_URL;
  }

  /** Second address of the operations server, used for retries. */
  get get_retry_url(): string {
    return param().Operations.retryUrl;
  }

  get get_appid(): string {
    return param().YW.APPID;
  }

  get get_game_version(): string {
    return param().YW.GAME_VERSION;
  }

  /** Version of the server's protocol. */
  get get_version(): number {
    return param().YW.VERSION;
  }

  get get_alias(): string {
    return param().YW.ALIAS;
  }

  get get_input_cache(): boolean {
    return Boolean(param().YW.INPUT_CACHE);
  }

  /** For debugging: true sends the server no logins, and no data that the platform has encrypted. */
  get debugCode(): boolean {
    return Boolean(param().YW.DEBUG_CODE);
  }
}
