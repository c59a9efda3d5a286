import { clock } from '../../../engine';
import { call } from '../../channel/host-calls';
import { HostChannel } from '../shared/host-channel';

const AD_EXPIRE_TIME = 45_000;
const AD_IDLE_DESTROY_TIME = 60_000;

/** Earliest repeat of a load, by kind of advert. */
const LOAD_COOLDOWN = { video: 20_000, banner: 30_000, insert: 30_000, native: 30_000 };

export type Kind = keyof typeof LOAD_COOLDOWN;

export interface AdvertError {
  errCode?: number;
  subErrCode?: number;
}

/**
 * Adverts that are loaded ahead and do not keep: a load waits for its cooldown, what was loaded too long ago is not
 * shown any more, and what lies idle is given back.
 */
export abstract class ManagedAdverts extends HostChannel {
  isVideoShowing = false;
  /** Times of the last load, 0 for none; and the earliest ones of the next. */
  videoLoadTime = 0;
  videoNextLoadTime = 0;
  bannerLoadTime = 0;
  bannerNextLoadTime = 0;
  insertLoadTime = 0;
  insertNextLoadTime = 0;
  nativeLoadTime = 0;
  nativeNextLoadTime = 0;

  /** The platform lets this game have no adverts: asking again is useless. */
  isMediaDisabled(error?: AdvertError): boolean {
    return error?.errCode === 1004 && error.subErrCode === 102009;
  }

  /** Loads, unless the last request was too short a time ago. */
  safeLoad(advert: object | null, nextLoad: `${Kind}NextLoadTime`, cooldown: number): void {
    const now = clock.wallClock();
    if (!advert || now < this[nextLoad]) return;
    this[nextLoad] = now + cooldown;
    call(advert, 'load');
  }

  /** Gives back what was loaded long ago; never while a video plays. */
  checkAdIdle(loadTime: number, destroy: () => void): void {
    const isIdle = loadTime > 0 && clock.wallClock() - loadTime >= AD_IDLE_DESTROY_TIME;
    if (isIdle && !this.isVideoShowing) destroy();
  }

  destroyVideoAd(): void {
    this.videoAd = this.giveBack('video', this.videoAd);
    this.db.videoEnable = false;
    this.isVideoShowing = false;
  }

  override destroyBannerAd(): void {
    this.bannerAd = this.giveBack('banner', this.bannerAd);
  }

  destroyInsertAd(): void {
    this.insertAd = this.giveBack('insert', this.insertAd);
  }

  override destroyNativeAd(): void {
    this.nativeAd = this.giveBack('native', this.nativeAd);
  }

  protected readonly destroyers: Record<Kind, () => void> = {
    video: () => this.destroyVideoAd(),
    banner: () => this.destroyBannerAd(),
    insert: () => this.destroyInsertAd(),
    native: () => this.destroyNativeAd(),
  };

  /** Notes when the advert has loaded, and loads it for the first time: later if its forerunner has just been asked for. */
  protected manage(kind: Kind, advert: object | null): void {
    call(advert, 'onLoad', () => {
      this[`${kind}LoadTime`] = clock.wallClock();
      this.after(AD_IDLE_DESTROY_TIME, () =>
        this.checkAdIdle(this[`${kind}LoadTime`], this.destroyers[kind]),
      );
    });
    const rest = this[`${kind}NextLoadTime`] - clock.wallClock();
    if (rest > 0) this.after(rest, () => this.loadIfRested(kind));
    else this.loadIfRested(kind);
  }

  protected loadIfRested(kind: Kind): void {
    this.safeLoad(this[`${kind}Ad`], `${kind}NextLoadTime`, LOAD_COOLDOWN[kind]);
  }

  protected loadLater(kind: Kind): void {
    this.after(LOAD_COOLDOWN[kind], () => this.loadIfRested(kind));
  }

  /** From this moment, not from the frame's begin: what runs then looks whether the time is really over. */
  private after(ms: number, run: () => void): void {
    clock.once(ms + clock.wallClock() - clock.now, this, run);
  }

  /** Before a show. */
  protected dropExpired(kind: Kind): void {
    const loadTime = this[`${kind}LoadTime`];
    if (loadTime > 0 && clock.wallClock() - loadTime > AD_EXPIRE_TIME) this.destroyers[kind]();
  }

  private giveBack(kind: Kind, advert: object | null): null {
    for (const event of ['Load', 'Error']) call(advert, `off${event}`);
    call(advert, 'destroy');
    this[`${kind}LoadTime`] = 0;
    return null;
  }
}
