/*
 * Fetches remote switches with a single POST and offers them as name and value entries.
 * `init_game` stores the reply before it reports the start, so `get_customise` can be read from
 * that callback on; until then it returns an empty list. A failure reaches only the callback
 * registered through `register_init_fail_callback`.
 */
import type { Answer } from '../channel/empty-operations';
import { param } from '../settings/layer-state';
import { sendJson } from './send-json';
import { type CustomiseEntry, ServerPlatform } from './server-platform';

const TIME_LIMIT = 1000;

interface CustomEvents {
  data?: { customEvents?: ({ eventId: string; eventValue: unknown } | null)[] };
}

/** Connection to the server of the platform IOS_KESHENG, which only provides remote switches. */
export class CustomEventServer extends ServerPlatform {
  private failed: Answer | null = null;
  private reply: CustomEvents | null = null;

  constructor(platform: object) {
    super(platform, null);
  }

  override register_init_fail_callback(_data: object, failed: Answer): void {
    this.failed = failed;
  }

  /** Requests the switches. If the release settings disable this server, no callback runs. */
  override init_game(started: Answer): void {
    // Every setting besides these three is sent to the server as `appInfo`.
    const { enable, URL, API, ...appInfo } = param().IOSKs;
    if (!enable) return;
    const headers = { Accept: 'application/json', 'Content-Type': 'application/json', ec: 'false' };
    sendJson(
      { url: URL + API, method: 'post', headers, data: { appInfo }, timeout: TIME_LIMIT },
      (reply) => {
        this.reply = reply;
        started();
      },
      (failure) => this.failed?.(failure),
    );
  }

  override get_customise(): CustomiseEntry[] {
    const events = this.reply?.data?.customEvents;
    if (!Array.isArray(events)) return [];
    // Null entries are dropped, since `flatMap` adds nothing for an empty array.
    return events.flatMap((event) => (event ? { name: event.eventId, value: event.eventValue } : []));
  }
}
