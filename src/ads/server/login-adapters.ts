/*
 * Logs the player in with whatever credential the platform offers and passes launch details on in
 * a common shape. Each class asks the platform for a code or token, sends it through `login_sys`,
 * and hands the returned start data to `init_server_data` before the caller's callback runs. Where
 * the platform can't provide a credential, `init_game` starts the game with the same callback, so
 * callers needn't tell the two paths apart. `LOGIN_ADAPTERS` selects the class by platform name.
 */
import { AdCache } from '../cache/ad-cache';
import type { Answer } from '../channel/empty-operations';
import { ask, call } from '../channel/host-calls';
import { ServerAlias } from '../settings/enums';
import { ServerClient } from './server-client';
import type { StartData } from './server-start';

interface Referrer {
  appId?: string;
  path?: string;
  package?: string;
  extraData?: unknown;
}

/** How the player opened the game, as reported by the platform. */
interface Arrival {
  path?: string;
  scene?: unknown;
  query?: { packageName?: string } | null;
  referrerInfo?: Referrer | null;
}

/**
 * Storage key of the random id. With another key, players without an account would get a new id
 * and no longer be recognised by the old one.
 */
const LOGIN_ID = 'server_login_id';
/** Error code: the phone isn't logged in to any account. */
const WITHOUT_ACCOUNT = 4;

/**
 * Flattens the referrer into the field names used in `launch`. An empty referrer gives both fields
 * as undefined.
 */
const referrerFields = ({ extraData, appId }: Referrer) => ({
  referrerInfo_extraData: extraData,
  referrerInfo_appId: appId,
});

/** Base class of the platforms' logins. If the platform refuses a login, the game starts without one. */
abstract class PlatformLogin extends ServerClient {
  override getLaunchOptionsSyncData(): object {
    return { launch: {} };
  }

  /**
   * Calls a login operation of the platform. `options` is spread last, so a `fail` given there
   * replaces the default, which starts the game without a login.
   */
  protected askPlatform(
    operation: string,
    options: { success: Answer; fail?: Answer; scopes?: string },
    callback: Answer,
  ) {
    const fail = () => this.init_game(callback);
    // If the operation couldn't be asked for, the default applies even when `options` has its own
    // `fail`, because no error code exists to judge.
    if (!ask(this.PlatformObj, operation, { fail, ...options })) fail();
  }

  protected enter(login: object, callback: Answer, refused?: Answer): void {
    this.login_sys(login, ({ data }) => this.takeOver(data?.init, callback), refused);
  }

  protected enterAsUser(login: object, callback: Answer): void {
    this.login_sys(login, ({ data }) => {
      // Set before `takeOver`, so the user's details are in place when the callback runs. A reply
      // without a user leaves an empty record instead of undefined.
      this.userInfo = data?.user ?? {};
      this.takeOver(data?.init, callback);
    });
  }

  private takeOver(data: StartData, callback: Answer): void {
    // The start data must be stored first, since the callback may send requests that need the new
    // token.
    this.init_server_data(data);
    callback(data);
  }
}

export class CodeLoginServer extends PlatformLogin {
  override login(callback: Answer): void {
    this.askPlatform('login', { success: ({ code }) => this.enterAsUser({ code }, callback) }, callback);
  }

  override getLaunchOptionsSyncData(): object {
    // Without launch options the fields are still present, but undefined.
    const launch = call<Arrival>(this.PlatformObj, 'getLaunchOptionsSync') ?? {};
    const { path, scene, query, referrerInfo } = launch;
    return { launch: { path, scene, query, ...referrerFields(referrerInfo ?? {}) } };
  }

  override getOnShowData(callback: (launch: object) => void): void {
    call(this.PlatformObj, 'onShow', (show?: Arrival | null) => {
      const { scene, query, referrerInfo } = show ?? {};
      // The `path` reported here is the referrer's, not the one the game was opened with. Without
      // a referrer, the spread below adds nothing.
      const referrer = referrerInfo && { path: referrerInfo.path, ...referrerFields(referrerInfo) };
      callback({ launch: { scene, query, ...referrer } });
    });
  }
}

class TokenLoginServer extends PlatformLogin {
  override login(callback: Answer): void {
    this.askPlatform('login', { success: ({ token }) => this.enter({ token }, callback) }, callback);
  }

  override getOnShowData(callback: (launch: object) => void): void {
    call(this.PlatformObj, 'onShow', (show?: Arrival | null) => {
      if (typeof show === 'object') callback({ launch: {} });
    });
  }
}

/** Calls `callback` at each return to the game, with details such as the package name of the previous app. */
function hearPackages(platform: object | null, callback: (launch: object) => void): void {
  // `query` carries only the package name here, not the whole query. Missing extra data becomes an
  // empty object, while a missing package stays undefined.
  call(platform, 'onShow', (show?: Arrival | null) => {
    const referrer = show?.referrerInfo;
    callback({
      launch: {
        query: show?.query?.packageName,
        referrerInfo_extraData: referrer?.extraData ?? {},
        referrerInfo_package: referrer?.package,
      },
    });
  });
}

/**
 * Logs in with a token like its base class and differs only in what it reports on a return to the
 * game.
 */
class PackageLoginServer extends TokenLoginServer {
  override getOnShowData(callback: (launch: object) => void): void {
    hearPackages(this.PlatformObj, callback);
  }
}

/** Login with a token. Players without an account get a random id; the phone's own number (IMEI) is never used. */
class TokenImeiLoginServer extends PlatformLogin {
  override login(callback: Answer): void {
    // Serves two cases: the phone fails for another reason than a missing account, or the server
    // refuses the random id.
    const withoutLogin = () => this.init_game(callback);
    const success: Answer = ({ token }) => this.enter({ token }, callback);
    const fail: Answer = (error) => {
      // `Number` accepts the code as text too, so '4' counts like 4. An error without a code gives
      // NaN and starts the game without a login.
      if (Number(error?.code) === WITHOUT_ACCOUNT) this.enter({ token: loginId() }, callback, withoutLogin);
      else withoutLogin();
    };
    this.askPlatform('getToken', { success, fail }, callback);
  }

  override getOnShowData(callback: (launch: object) => void): void {
    call(this.PlatformObj, 'onShow', (show?: Arrival | null) => {
      if (!show) callback({ launch: {} });
    });
  }
}

/** Random id for players without an account, created once and saved with their progress. */
function loginId(): string {
  const saved = AdCache.get(LOGIN_ID, '') as string;
  if (saved) return saved;
  const parts = crypto.getRandomValues(new Uint32Array(4));
  // Four 32-bit numbers become 32 hexadecimal digits. The padding keeps the length fixed: 255
  // becomes 000000ff rather than ff.
  const made = Array.from(parts, (part) => part.toString(16).padStart(8, '0')).join('');
  AdCache.set(LOGIN_ID, made);
  return made;
}

class AuthCodeLoginServer extends PlatformLogin {
  override login(callback: Answer): void {
    // The platform calls it `authCode`, but the server gets it as `code`, as in `CodeLoginServer`.
    const success: Answer = ({ authCode }) => this.enterAsUser({ code: authCode }, callback);
    this.askPlatform('getAuthCode', { scopes: 'auth_user', success }, callback);
  }

  override getOnShowData(callback: (launch: object) => void): void {
    hearPackages(this.PlatformObj, callback);
  }
}

type Adapter = new (platform: object) => ServerClient;

/** Login class by the platform's name on the operations server. */
export const LOGIN_ADAPTERS: Partial<Record<string, Adapter>> = {
  [ServerAlias.wx]: CodeLoginServer,
  [ServerAlias.toutiao]: CodeLoginServer,
  [ServerAlias.douyin]: CodeLoginServer,
  [ServerAlias.qq]: CodeLoginServer,
  [ServerAlias.kuaishou]: CodeLoginServer,
  [ServerAlias.jd]: CodeLoginServer,
  [ServerAlias.oppo]: TokenLoginServer,
  [ServerAlias.huawei]: TokenLoginServer,
  [ServerAlias.honor]: TokenLoginServer,
  [ServerAlias.oppoapp]: TokenLoginServer,
  [ServerAlias.vivoapp]: TokenLoginServer,
  [ServerAlias.twothreethree]: TokenLoginServer,
  [ServerAlias.bilibili]: TokenLoginServer,
  [ServerAlias.vivo]: PackageLoginServer,
  [ServerAlias.meizu]: TokenImeiLoginServer,
  [ServerAlias.alipay]: AuthCodeLoginServer,
};
