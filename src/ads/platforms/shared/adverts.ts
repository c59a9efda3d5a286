import { call } from '../../channel/host-calls';

type Listener = (event: never) => void;
type Advert = object | null;

const ignore = () => {};

/** An advert object of the platform, none where it makes no such. Its errors end here unless a channel hears them. */
export function makeAdvert(host: object | null, maker: string, options?: object): Advert {
  const advert = call<object>(host, maker, ...(options ? [options] : [])) ?? null;
  call(advert, 'onError', ignore);
  return advert;
}

/** Hears the next event of a kind only. */
export function hearOnce(advert: Advert, event: string, heard: Listener): void {
  const listener = (result: never) => {
    call(advert, `off${event}`, listener);
    heard(result);
  };
  call(advert, `on${event}`, listener);
}

/** Hears the next event of a kind, in the place of all who heard it before. */
export function hearInstead(advert: Advert, event: string, heard: Listener): void {
  call(advert, `off${event}`);
  call(advert, `on${event}`, (result: never) => {
    call(advert, `off${event}`);
    heard(result);
  });
}
