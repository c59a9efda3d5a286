import { afterEach, expect, test, vi } from 'vitest';
import { bitmapOf } from './pictures';

afterEach(() => vi.unstubAllGlobals());

const PHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 16_3 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko)';
const TABLET = 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 (KHTML, like Gecko)';
const ANDROID =
  'Mozilla/5.0 (Linux; Android 13; wv) AppleWebKit/537.36 (KHTML, like Gecko) Version/4.0 Chrome/110.0.0.0 Mobile Safari/537.36';

/** Bitmaps are faulty on iOS 15 and 16. In the user agent, tablets look like Macs, and web views lack the version. */
test.each([
  ['a phone with version 16', `${PHONE} Mobile/15E148`, false, false],
  ['a tablet with version 16', `${TABLET} Version/16.3 Safari/605.1.15`, false, false],
  ['the web view of one', TABLET, false, false],
  ['a tablet with version 17', TABLET, true, true],
  ['an older Android', ANDROID, false, true],
])('%s gets bitmaps: %4$s', async (_, userAgent, canParse, expected) => {
  const element = {} as HTMLImageElement;
  const bitmap = { close() {} };
  vi.stubGlobal('navigator', { userAgent });
  vi.stubGlobal('URL', canParse ? { canParse() {} } : {});
  vi.stubGlobal('createImageBitmap', async () => bitmap);
  expect(await bitmapOf(element)).toBe(expected ? bitmap : element);
});
