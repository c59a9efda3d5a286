import * as Ad from '../index';
import { FakeHost } from './fake-host';
import { onEveryPage } from './platform-names';
import { startLayer } from './test-layer';

/**
 * Starts the advert layer with the channel `kind`. The global variables of all platforms refer to one fake API object.
 */
export function startOn<Channel extends InstanceType<Ad.ChannelClass>>(
  kind: new () => Channel,
  reactions: Record<string, unknown> = {},
) {
  const host = new FakeHost(reactions);
  const layer = startLayer({ channel: kind, globals: onEveryPage(host.object) });
  return { ...layer, host, channel: Ad.mainCH() as Channel };
}
