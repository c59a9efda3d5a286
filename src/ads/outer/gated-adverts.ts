import { MainChannel } from '../channel/main-channel';
import { SwitchManager } from '../pacing/switch-manager';

export const switchManager = () => SwitchManager;

/** The name is known to callers. No advert is reported that nobody saw. */
export function showNativeAdFake(): void {}

// Adverts of the phone app, as often as the operators want them

/** Index 0 always comes, 1 and 2 have gates of their own. */
export function showInterstitialAdToKs(index?: number): void {
  if (!SwitchManager.randomAD10Show()) return;
  const passes =
    index === 0 ||
    (index === 1 && SwitchManager.randomAD1Show()) ||
    (index === 2 && SwitchManager.randomAD2Show());
  if (passes) MainChannel.mainCH.showInterstitialAd(null, index);
}

/** Indexes 0 and 2 can be shown; all can be hidden. */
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
