import { call, run } from '../../channel/host-calls';
import { param } from '../../settings/layer-state';
import { hearInstead, hearOnce, makeAdvert } from '../shared/adverts';
import { ManagedAdverts } from './managed-adverts';

/** HONOR's boxes that advertise other games: a portal, a banner and a drawer. */
export abstract class HonorBoxes extends ManagedAdverts {
  gamePortalAdId = '';

  crateBoxPortalAd(): void {
    if (this.gamePortalAdId)
      this.gamePortalAd = makeAdvert(this.ch, 'createPortalBoxAd', { adUnitId: this.gamePortalAdId });
  }

  override showBoxPortalAd(): void {
    if (!this.gamePortalAd) this.crateBoxPortalAd();
    const portal = this.gamePortalAd;
    hearInstead(portal, 'Load', () => call(portal, 'show'));
    call(portal, 'load');
  }

  override hideBoxPortalAd(): void {
    call(this.gamePortalAd, 'hide');
  }

  createBoxBannerAd(left = 0, top = 0, width?: number, gravity?: string): void {
    if (!this.boxBannerAdId) return;
    const options = { adUnitId: this.boxBannerAdId, style: { left, top, width, gravity } };
    this.boxBannerAd = makeAdvert(this.ch, 'createBoxAd', options);
    call(this.boxBannerAd, 'load');
  }

  override showBoxBannerAd(): void {
    call(this.boxBannerAd, 'show');
  }

  override hideBoxBannerAd(): void {
    call(this.boxBannerAd, 'hide');
  }

  /** Creates the drawer that advertises other games. Its position comes from the game's own settings. */
  override createDrawerBoxAd(backgroundColor = 'black'): void {
    if (!this.ch || !this.drawerBoxAdId || this.drawerBoxAd) return;
    const { screenWidth, screenHeight } = this.db;
    const style = param().Honor.DrawerBoxAdStyle(screenWidth, screenHeight);
    const options = { adUnitId: this.drawerBoxAdId, style, backgroundColor };
    const drawer = makeAdvert(this.ch, 'createDrawerBoxAd', options);
    this.drawerBoxAd = drawer;
    hearOnce(drawer, 'Load', () => call(drawer, 'show'));
    call(drawer, 'load');
  }

  override showDrawerBoxAd(): void {
    if (this.drawerBoxAd) run(this.drawerBoxAd, 'show');
    else this.createDrawerBoxAd();
  }

  override hideDrawerBoxAd(): void {
    call(this.drawerBoxAd, 'hide');
  }

  destroyDrawerBoxAd(): void {
    call(this.drawerBoxAd, 'destroy');
    this.drawerBoxAd = null;
  }
}
