import { clock } from '../../engine';
import type { CloudPlatform } from './cloud-platform';

/** Sends a request through the app. Resolves to undefined if it fails or takes longer than `ms` (0: no time limit). */
export function timedRequest(
  platform: CloudPlatform,
  ms: number,
  url: string,
  method: string,
  data?: object,
): Promise<unknown> {
  return new Promise((answer) => {
    const owner = {};
    const end = (result: unknown) => {
      clock.clearAll(owner);
      answer(result);
    };
    const fail = () => end(undefined);
    try {
      const request = platform.request({ url, method, data, success: (result) => end(result?.data), fail });
      if (ms > 0)
        clock.once(ms, owner, () => {
          fail();
          request?.abort?.();
        });
    } catch {
      fail();
    }
  });
}
