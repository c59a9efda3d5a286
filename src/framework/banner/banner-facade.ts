import type { DisplayNode } from '../../display';
import type { Xy } from '../../engine';
import { type BannerOptions, CurrencyBanner } from './currency-banner';
import type { CoinFlight } from './flying-coin';

/** Access to the one currency banner, which is drawn above all screens. Calls before `init` do nothing. */
export class BannerFacade {
  static bm: CurrencyBanner | null = null;

  static init(options?: BannerOptions): void {
    BannerFacade.bm ??= new CurrencyBanner(options);
  }
  static show(parent?: DisplayNode | null): void {
    BannerFacade.bm?.show(parent);
  }
  static hide(): void {
    BannerFacade.bm?.hide();
  }
  static setPos(x: number, y: number): void {
    BannerFacade.bm?.setPos(x, y);
  }
  static setNumAnim(amount?: number): void {
    BannerFacade.bm?.setNumAnim(amount);
  }
  static flyOne(from?: Readonly<Xy> | null, flight?: CoinFlight | null, coin?: DisplayNode | null): void {
    BannerFacade.bm?.flyOne(from, flight, coin);
  }
  static flyMul(from: Readonly<Xy>, mode?: number, count?: number): void {
    BannerFacade.bm?.flyMul(from, mode, count);
  }
}
