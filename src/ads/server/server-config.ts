import { param } from '../settings/layer-state';

/** What the client of the operations server reads of the release's settings, each time anew. */
export class ServerConfig {
  get get_apiurl(): string {
    return param().YW.API_URL;
  }

  /** A second address of the same service. */
  get get_retry_url(): string {
    return param().Operations.retryUrl;
  }

  get get_appid(): string {
    return param().YW.APPID;
  }

  get get_game_version(): string {
    return param().YW.GAME_VERSION;
  }

  /** Of the protocol. */
  get get_version(): number {
    return param().YW.VERSION;
  }

  get get_alias(): string {
    return param().YW.ALIAS;
  }

  get get_input_cache(): boolean {
    return Boolean(param().YW.INPUT_CACHE);
  }

  /** Keeps requests about the player from being sent. */
  get debugCode(): boolean {
    return Boolean(param().YW.DEBUG_CODE);
  }
}
