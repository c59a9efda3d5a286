import { loader } from '../../engine';
import { ResourceRegistry } from '../resources/resource-registry';

/** From now on a file that cannot be had is asked for once more, where the content lies outside. */
export function installRemoteFallback(): void {
  const { request } = loader;
  loader.request = (url, form, done) =>
    request(url, form, (content) => {
      if (content === null) ResourceRegistry._backup.add(url);
      const outside = ResourceRegistry.fallbackUrl(url);
      if (outside === url) done(content);
      else request(outside, form, done);
    });
}
