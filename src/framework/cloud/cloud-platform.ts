/** Callbacks for the result of a call to the app. */
export interface Outcome<Result> {
  success(result: Result): void;
  fail(): void;
}

/** Functions of the surrounding app that the cloud save uses. An app may lack any of them, or throw. */
export interface CloudPlatform {
  onHide?(hidden: () => void): void;
  checkSession(outcome: Outcome<unknown>): void;
  login(outcome: Outcome<{ code?: string }>): void;
  request(
    options: Outcome<{ data: unknown }> & { url: string; method: string; data?: object },
  ): { abort?(): void } | undefined;
  /** Secure storage for the session key. Without it, the key is kept in memory only. */
  protectedStore?: { getItem(key: string): string | null; setItem(key: string, value: string): void };
}

/** Settings of the cloud save, part of the boot configuration. */
export interface CloudConfig {
  /** Release channels with cloud saves; [0] if missing. */
  h?: number[];
  /**
   * When the archive is downloaded: 0 only on request, 1 at a start without a local save, 2 at every start. 1 and 2
   * also upload the save whenever the app is hidden.
   */
  mode?: number;
  /** Path of a value, e.g. "total_type.grade": if it is higher in the archive, the archive replaces the local save. */
  cmp_path?: string;
  /** Base URL for uploads and logins (`server`) and for downloads (`cdn`). */
  server?: string;
  cdn?: string;
}

/** Texts of the server's protocol: paths, request methods, and words that mark certain answers. */
export const CLOUD_TEXTS = {
  UPLOAD_PATH: '/archive',
  LOGIN_PATH: '/login',
  FILE_SEP: '_',
  FILE_SUFFIX: '.txt',
  UPLOAD_METHOD: 'POST',
  DOWNLOAD_METHOD: 'GET',
  /** If an error message from the server contains this text, the player has to log in again. */
  RELOGIN_MARK: 'login',
  /** If the header of a download contains this text, the server has no archive of the player. */
  MISSING_MARK: 'missing',
};
