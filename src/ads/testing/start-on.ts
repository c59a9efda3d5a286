import * as Ad from '../index';
import { FakeHost } from './fake-host';
import { onEveryPage } from './platform-names';
import { startLayer } from './test-layer';

/** Starts a platform whose every page global is one recording stand-in. */
export function startOn<Channel extends InstanceType<Ad.ChannelClass>>(
  kind: new () => Channel,
  reactions: Record<string, unknown> = {},
) {
  const host = new FakeHost(reactions);
  const layer = startLayer({ channel: kind, globals: onEveryPage(host.object) });
  return { ...layer, host, channel: Ad.mainCH() as Channel };
}
