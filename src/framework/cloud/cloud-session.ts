import { storage } from '../../engine';
import { isRecord } from '../save/stored-values';
import { CLOUD_TEXTS, type CloudPlatform, type Outcome } from './cloud-platform';
import { timedRequest } from './timed-request';

const OPENID = 'openid';
const SESSION_KEY = 'session_key';
const LOGIN_CODE = 'login_code';
const PENDING_CODE = 'pending_code';
const EXCHANGE_TIME = 2000;

interface Session {
  openid: string;
  session_key: string;
}

/** Logs the player in: the app gives a code, which the server exchanges for the player's id. */
export class CloudSession {
  /** Session key, if the app has no secure storage for it. */
  private sessionKey: string | null = null;

  constructor(
    private readonly platform: CloudPlatform,
    private readonly server: string | undefined,
    /** Name of the game's save (`pn`) and release channel (`h`), sent to the server together with the login code. */
    private readonly game: { pn: string; h: number },
  ) {}

  /** Id of the player who last logged in on this device. Kept when the session ends. */
  get openid(): string | null {
    const openid = storage.read(OPENID);
    return typeof openid === 'string' ? openid : null;
  }

  /** Session of an earlier login; null if there is none. */
  get stored(): Session | null {
    const { openid } = this;
    const { protectedStore } = this.platform;
    const session_key = protectedStore ? protectedStore.getItem(SESSION_KEY) : this.sessionKey;
    return openid && session_key ? { openid, session_key } : null;
  }

  async get(): Promise<Session | null> {
    const isValid = await ask<unknown>((outcome) => this.platform.checkSession(outcome));
    if (!isValid) return this.login();
    const pending = storage.read(PENDING_CODE);
    return this.stored ?? (typeof pending === 'string' ? this.exchange(pending) : this.login());
  }

  async login(): Promise<Session | null> {
    const result = await ask<{ code?: string }>((outcome) => this.platform.login(outcome));
    const code = result?.[0]?.code;
    if (!code) return null;
    storage.write(LOGIN_CODE, code);
    return this.exchange(code);
  }

  private async exchange(code: string): Promise<Session | null> {
    if (!this.server) return null;
    const { LOGIN_PATH, UPLOAD_METHOD } = CLOUD_TEXTS;
    const body = { code, ...this.game };
    const answer = await timedRequest(
      this.platform,
      EXCHANGE_TIME,
      this.server + LOGIN_PATH,
      UPLOAD_METHOD,
      body,
    );
    if (!isRecord(answer) || typeof answer.openid !== 'string' || !answer.openid) return null;
    const session_key = mirrored(String(answer.sk));
    storage.write(OPENID, answer.openid);
    if (this.platform.protectedStore) this.platform.protectedStore.setItem(SESSION_KEY, session_key);
    else this.sessionKey = session_key;
    return { openid: answer.openid, session_key };
  }
}

/** Turns a call with callbacks into a promise: null after a failure, else an array, as the result may be null, too. */
function ask<Result>(call: (outcome: Outcome<Result>) => void): Promise<[Result] | null> {
  return new Promise((answer) => {
    const fail = () => answer(null);
    try {
      call({ success: (result) => answer([result]), fail });
    } catch {
      fail();
    }
  });
}

/** Mirrors each letter in the alphabet (a to z, b to y), as the server expects the session key. */
function mirrored(text: string): string {
  return text.replace(/[a-z]/gi, (letter) => {
    const code = letter.charCodeAt(0);
    return String.fromCharCode((code < 97 ? 155 : 219) - code);
  });
}
