import { MainChannel } from '../channel/main-channel';
import { SwitchManager } from '../pacing/switch-manager';

export const switchManager = () => SwitchManager;

/** Empty on purpose: its job would be to report unseen adverts as shown. Kept for code outside the advert layer. */
export function showNativeAdFake(): void {}

/**
 * Shows the native app's interstitial `index` (0 or 1; 2 is never shown), with the chance set by the remote switch
 * `AD_10`. For 1, the chance set by `AD_1` applies as well.
 */
export function showInterstitialAdToKs(index?: number): void {
  if (!SwitchManager.randomAD10Show()) return;
  const passes =
    index === 0 ||
    (index === 1 && SwitchManager.randomAD1Show()) ||
    (index === 2 && SwitchManager.randomAD2Show());
  if (passes) MainChannel.mainCH.showInterstitialAd(null, index);
}

/** Shows or hides the native app's feed advert `index`. Only 0 and 2 can be shown, at random; hiding always works. */
export function showFeedAdToKs(show: boolean, index?: number): void {
  const passes =
    !show ||
    (SwitchManager.randomAD10Show() &&
      ((index === 0 && SwitchManager.randomAD6Show()) || (index === 2 && SwitchManager.randomAD7Show())));
  if (passes) MainChannel.mainCH.showFeedAdToKs(show, index);
}

export function showBannerAdToKs(show: boolean, index?: number): void {
  if (!show || SwitchManager.randomAD10Show()) MainChannel.mainCH.showBannerAd(show, index);
}

export function showFullVideAdToKs(): void {
  if (!SwitchManager.randomAD10Show()) return;
  if (SwitchManager.randomAD0Show()) MainChannel.mainCH.showFullVideoAd();
  else MainChannel.mainCH.showInterstitialAd(null, 0);
}
