import { clock } from '../../../engine';
import { call } from '../../channel/host-calls';
import { HostChannel } from '../shared/host-channel';

const AD_EXPIRE_TIME = 45_000;
const AD_IDLE_DESTROY_TIME = 60_000;

/** Minimum time between two loads in ms, by kind of advert. */
const LOAD_COOLDOWN = { video: 20_000, banner: 30_000, insert: 30_000, native: 30_000 };

export type Kind = keyof typeof LOAD_COOLDOWN;

export interface AdvertError {
  errCode?: number;
  subErrCode?: number;
}

/**
 * Adverts that are loaded in advance, with a minimum time between two loads of each kind. An advert that was loaded too
 * long ago is destroyed instead of shown.
 */
export abstract class ManagedAdverts extends HostChannel {
  isVideoShowing = false;
  /** Times in ms for each kind of advert: when it last loaded (0 if none is loaded), and when it may load again. */
  videoLoadTime = 0;
  videoNextLoadTime = 0;
  bannerLoadTime = 0;
  bannerNextLoadTime = 0;
  insertLoadTime = 0;
  insertNextLoadTime = 0;
  nativeLoadTime = 0;
  nativeNextLoadTime = 0;

  /** Whether an error means that the platform allows no adverts in this game, so that another request is useless. */
  isMediaDisabled(error?: AdvertError): boolean {
    return error?.errCode === 1004 && error.subErrCode === 102009;
  }

  /** Loads an advert if its cooldown has ended, and starts the next cooldown. */
  safeLoad(advert: object | null, nextLoad: `${Kind}NextLoadTime`, cooldown: number): void {
    const now = clock.wallClock();
    if (!advert || now < this[nextLoad]) return;
    this[nextLoad] = now + cooldown;
    call(advert, 'load');
  }

  /** Destroys an advert that was loaded long ago, but never while a video plays. */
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

  /** Stores the time of each load of the advert, and starts its first load as soon as the cooldown allows. */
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

  /**
   * Runs a callback `ms` milliseconds from now. The clock's timers count from the start of the frame, so without the
   * correction the callback would run before the advert's time is up.
   */
  private after(ms: number, run: () => void): void {
    clock.once(ms + clock.wallClock() - clock.now, this, run);
  }

  /** Destroys the advert of this kind if it was loaded too long ago. Call this before showing an advert. */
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
