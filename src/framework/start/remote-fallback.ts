import { loader } from '../../engine';
import { ResourceRegistry } from '../resources/resource-registry';

/** Makes the loader request a file once more, from the remote server, if the first attempt fails. */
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
