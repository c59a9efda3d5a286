/** Takes the answer to a call. */
export interface Outcome<Result> {
  success(result: Result): void;
  fail(): void;
}

/** What the cloud asks of the app around the game. An app may lack any of it, or throw. */
export interface CloudPlatform {
  onHide?(hidden: () => void): void;
  checkSession(outcome: Outcome<unknown>): void;
  login(outcome: Outcome<{ code?: string }>): void;
  request(
    options: Outcome<{ data: unknown }> & { url: string; method: string; data?: object },
  ): { abort?(): void } | undefined;
  /** For credentials. Without one they live as long as the page. */
  protectedStore?: { getItem(key: string): string | null; setItem(key: string, value: string): void };
}

/** Part of the boot configuration. */
export interface CloudConfig {
  /** Channels on which the cloud is on; [0] when left out. */
  h?: number[];
  /** 0 by hand; 1 fetches the archive when the device has none; 2 at every start. 1 and 2 upload by themselves. */
  mode?: number;
  /** Path in the save, such as "total_type.grade": the archive is taken when its value there is higher. */
  cmp_path?: string;
  /** Addresses for uploads and logins, and for the archives. */
  server?: string;
  cdn?: string;
}

/** How the server is spoken to. */
export const CLOUD_TEXTS = {
  UPLOAD_PATH: '/archive',
  LOGIN_PATH: '/login',
  FILE_SEP: '_',
  FILE_SUFFIX: '.txt',
  UPLOAD_METHOD: 'POST',
  DOWNLOAD_METHOD: 'GET',
  /** Part of an error that asks for a new login. */
  RELOGIN_MARK: 'login',
  /** In the head of an answer: the player has no archive. */
  MISSING_MARK: 'missing',
};
