import { clock } from '../../../engine';
import { call } from '../../channel/host-calls';
import { flags, param } from '../../settings/layer-state';
import { makeAdvert } from '../shared/adverts';
import type { YesNo } from '../shared/host-services';
import { showAndTell } from './quick-adverts';
import { QuickGameChannel } from './quick-game-channel';

const PORTAL_RETURN = 2000;

/** VIVO's boxes that advertise other games: a banner, and a portal that reappears after the player has closed it. */
export abstract class VivoBoxes extends QuickGameChannel {
  is_hide_portal_ad = false;

  createBoxBannerAd(): void {
    this.destroyBoxBannerAd();
    if (this.boxBannerAdId)
      this.boxBannerAd = makeAdvert(this.ch, 'createBoxBannerAd', this.unit(this.boxBannerAdId));
  }

  override showBoxBannerAd(answer?: YesNo): void {
    showAndTell(this.boxBannerAd, answer);
  }

  override hideBoxBannerAd(): void {
    call(this.boxBannerAd, 'hide');
  }

  destroyBoxBannerAd(): void {
    call(this.boxBannerAd, 'destroy');
    this.boxBannerAd = null;
  }

  createBoxPortalAd(): void {
    if (!this.boxPortalAdId) return;
    const marginTop = flags().pxTodb(param().Vivo.BoxPortalAdMarginTop);
    const portal = makeAdvert(this.ch, 'createBoxPortalAd', {
      ...this.unit(this.boxPortalAdId),
      image: '',
      marginTop,
    });
    this.boxPortalAd = portal;
    call(portal, 'onClose', () =>
      clock.once(PORTAL_RETURN, this, () => {
        if (this.boxPortalAd === portal && !this.is_hide_portal_ad) this.showBoxPortalAd();
      }),
    );
  }

  override showBoxPortalAd(): void {
    this.is_hide_portal_ad = false;
    call(this.boxPortalAd, 'show');
  }

  override hideBoxPortalAd(): void {
    this.is_hide_portal_ad = true;
    call(this.boxPortalAd, 'hide');
  }

  destroyBoxPortalAd(): void {
    this.hideBoxPortalAd();
    call(this.boxPortalAd, 'destroy');
    this.boxPortalAd = null;
  }
}
