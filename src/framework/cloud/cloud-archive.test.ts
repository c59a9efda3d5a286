/*
 * Runs the game's start and uploads against a fake app, which takes the place of `host.platform`
 * and answers by the end of the URL. Most tests make a local save first, then start again with a
 * cloud configuration and look at the level or gold that remains, at `cloudState`, and at what the
 * app was asked. The fake answers inside the call, so `settle` is enough to let a start finish.
 * The platform and the static cloud fields of `PlayerCache` outlive a test, so they are reset
 * after each one.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { host, page } from '../../engine';
import { PlayerCache } from '../save/player-cache';
import { TestPhone } from '../testing/test-phone';
import type { CloudConfig } from './cloud-platform';
import { CompactText } from './compact-text';

interface Asked {
  url: string;
  data?: Record<string, unknown>;
  success(result: { data: unknown }): void;
  fail(): void;
}

/** Fake app. `answers` has the responses, by the end of the URL; requests to other URLs fail. */
class TestApp {
  readonly asked: string[] = [];
  readonly sent: Record<string, unknown>[] = [];
  readonly kept = new Map<string, string>();
  answers: Record<string, (data?: Record<string, unknown>) => unknown> = {};
  hidden = () => {};
  /**
   * If true, `checkSession` reports neither success nor failure, so the login stays pending and
   * only the time limit can end the start.
   */
  isSilent = false;

  readonly protectedStore = {
    getItem: (key: string) => this.kept.get(key) ?? null,
    setItem: (key: string, value: string) => void this.kept.set(key, value),
  };

  onHide(hidden: () => void): void {
    this.hidden = hidden;
  }
  checkSession({ success }: { success(result: unknown): void }): void {
    if (!this.isSilent) success({});
  }
  login({ success }: { success(result: { code: string }): void }): void {
    this.asked.push('login');
    success({ code: 'c1' });
  }
  request({ url, data, success, fail }: Asked): void {
    this.asked.push(url);
    if (data) this.sent.push(data);
    // The first key that fits wins; a URL without one takes the failure path, like a server that
    // can't be reached.
    const answer = Object.entries(this.answers).find(([end]) => url.endsWith(end))?.[1];
    if (answer) success({ data: answer(data) });
    else fail();
  }
}

let phone: TestPhone;
let app: TestApp;

beforeEach(() => {
  phone = new TestPhone();
  app = new TestApp();
  app.answers['/login'] = () => ({ openid: 'player 1', sk: 'aZ9-m' });
  Object.assign(host, { platform: app });
});
afterEach(() => {
  Object.assign(host, { platform: null });
  PlayerCache.cloudDownload = false;
  PlayerCache.cloudState = 0;
});

/**
 * `setImmediate` comes after the queued promise callbacks, so a whole chain of awaits has run by
 * then.
 */
const settle = () => new Promise((resolve) => setImmediate(resolve));
const SERVER = { server: 'https://s.invalid', cdn: 'https://c.invalid' };

/** Starts the game while the server has an archive of the player, saved at level `grade`. */
async function start(cloud: CloudConfig | undefined, grade = 5): Promise<void> {
  // This first start without a cloud leaves a save at level 1 on the device, so the second one
  // counts as a start with a save.
  phone.start();
  phone.frame();
  const record = phone.saved;
  record.total_type.grade = grade;
  // The part up to the first "}" is the header, which the download cuts off before it parses the
  // rest.
  app.answers['.txt'] = () => `{"t":1}${CompactText.s(record)}`;
  phone.start(undefined, cloud);
  await settle();
}

// The second start has a cloud, but only for channel 3, while the game runs in channel 0.
it('sends no requests if the configuration has no cloud', async () => {
  await start(undefined);
  await start({ ...SERVER, h: [3], mode: 2 });
  expect([app.asked, PlayerCache.cloudState]).toEqual([[], 0]);
});

// Columns: mode, `cmp_path`, level in the archive, level afterwards; the local level is 1. With a
// path, the archive must be strictly higher, and a path missing in the records keeps the local
// save. Without one, only a lower archive loses: 0 does, 9 doesn't. Mode 1 downloads nothing here
// because a local save exists.
it.each([
  [2, 'total_type.grade', 1, 1],
  [2, 'total_type.grade', 2, 2],
  [2, 'total_type.other', 9, 1],
  [2, undefined, 9, 9],
  [2, undefined, 0, 1],
  [1, undefined, 9, 1],
])(
  'in mode %s, compared by %s, an archive of level %s leaves level %s',
  async (mode, cmp_path, theirs, level) => {
    await start({ ...SERVER, mode, cmp_path }, theirs);
    expect([PlayerCache.get('grade'), PlayerCache.cloudState]).toEqual([level, 2]);
    if (mode === 2) expect(app.asked).toContain('https://c.invalid/tester/0_player%201.txt');
    // The server's key "aZ9-m" is stored with its letters mirrored: a becomes z, Z becomes A, m
    // becomes n; digits and signs stay.
    expect(app.kept.get('session_key')).toBe('zA9-n');
  },
);

// The first download fails as there is no answer for ".txt", so the `archive_unseen` flag stays
// set. It blocks the upload, and makes mode 1 download at the next start although a local save
// exists by then.
it('never replaces an archive that it could not download, but restores it at the next start', async () => {
  app.answers['/archive'] = () => ({});
  const cloud = { ...SERVER, mode: 1 };
  phone.start(undefined, cloud);
  await settle();
  phone.frame();
  const record = phone.saved;
  expect([await PlayerCache.uploadArchive(), PlayerCache.get('grade')]).toEqual([false, 1]);
  record.total_type.grade = 9;
  app.answers['.txt'] = () => `{}${CompactText.s(record)}`;
  phone.start(undefined, cloud);
  await settle();
  expect([PlayerCache.get('grade'), await PlayerCache.uploadArchive()]).toEqual([9, true]);
});

// Only the session key is cleared. The download needs just the `openid`, which is kept in the
// ordinary storage.
it('downloads an archive on request, even after the session has ended', async () => {
  await start({ ...SERVER, mode: 0 }, 9);
  app.kept.clear();
  expect(await PlayerCache.downloadArchive()).toMatchObject({ total_type: { grade: 9 } });
});

it('starts the game if the app never answers, and ignores later answers', async () => {
  app.isSilent = true;
  await start({ ...SERVER, mode: 2 });
  expect(PlayerCache.cloudState).toBe(1);
  // Just past the 10,000 ms that a start may wait; the timer fires in the next frame and sets
  // `cloudState` to 2.
  phone.time += 10_001;
  phone.frame();
  expect([PlayerCache.cloudState, PlayerCache.get('grade')]).toEqual([2, 1]);
});

it('starts the game and refuses to upload if the app has no cloud functions', async () => {
  Object.assign(host, { platform: {} });
  phone.start(undefined, { ...SERVER, mode: 2 });
  await settle();
  // Calling the absent functions throws, which counts as a failed login. The archive therefore
  // stays unseen, and the upload is refused.
  expect([PlayerCache.cloudState, await PlayerCache.uploadArchive()]).toEqual([2, false]);
});

// "missing" counts as a mark only in the header or in an answer without "}"; after "{}" it is text
// that fails to parse. The fourth archive does parse, but its `total_type` is 3: the level
// comparison lets it pass, so `restoreArchive` has to keep the old save.
it.each(['{}missing', '{}', '{};;[', '{};;{"total_type"3}', 'missing'])(
  'keeps the save when the archive is %s',
  async (text) => {
    phone.start();
    PlayerCache.set('gold', 77);
    PlayerCache.requestSave();
    phone.frame();
    app.answers['.txt'] = () => text;
    phone.start(undefined, { ...SERVER, mode: 2 });
    await settle();
    expect([PlayerCache.get('gold'), phone.saved.total_type.gold, PlayerCache.cloudState]).toEqual([
      77, 77, 2,
    ]);
  },
);

it('uploads the last change when the app is hidden, and nothing twice', async () => {
  await start({ ...SERVER, mode: 1, cmp_path: 'total_type.gold' });
  app.answers['/archive'] = () => ({});
  PlayerCache.set('gold', 55);
  PlayerCache.requestSave();
  page.set(true);
  app.hidden();
  await settle();
  const { cache, ...body } = app.sent.at(-1)!;
  expect(body).toEqual({
    openid: 'player 1',
    session_key: 'zA9-n',
    pn: 'tester',
    h: 0,
    cmp_path: 'total_type.gold',
    kv: 55,
  });
  expect(CompactText.p(String(cache))).toMatchObject({ total_type: { gold: 55 } });
  // The save's `writeCount` hasn't changed since the upload.
  expect(await PlayerCache.uploadArchive()).toBe(false);
  // Although the game was already saved in this frame, this is written at once: a hidden page gets no more frames.
  PlayerCache.set('gold', 56);
  PlayerCache.requestSave();
  expect(await PlayerCache.uploadArchive()).toBe(true);
});

it('logs in again once if the server asks for it; a failed upload can be repeated', async () => {
  await start({ ...SERVER, mode: 0 });
  app.answers['/archive'] = () => ({ error: 'login expired' });
  // Drops the requests made during the start, so that the list below holds those of one upload.
  app.asked.length = 0;
  expect(await PlayerCache.uploadArchive()).toBe(false);
  const upload = 'https://s.invalid/archive';
  // The error contains "login", so the upload logs in and tries a second time; after that error it
  // gives up instead of looping.
  expect(app.asked).toEqual([upload, 'login', 'https://s.invalid/login', upload]);
  app.answers['/archive'] = () => ({});
  // A failed upload restores the old `uploaded` mark, so the unchanged save still counts as not
  // uploaded.
  expect(await PlayerCache.uploadArchive()).toBe(true);
});
