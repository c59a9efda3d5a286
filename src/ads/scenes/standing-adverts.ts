import { MainChannel } from '../channel/main-channel';
import { SwitchManager } from '../pacing/switch-manager';
import { BlockSlot, ChannelId, CustomAdType, CustomSlot } from '../settings/enums';
import { switches } from '../settings/layer-state';
import { afterClosing, type Scene, type Shown } from './scene-steps';

type Sides = Pick<Scene, 'left' | 'right'>;

export function setBanner(show: Shown): void {
  if (show) MainChannel.mainCH.showBannerAd();
  else if (show === false) MainChannel.mainCH.hideBannerAd();
}

export function setIcon(show: Shown): void {
  if (show) SwitchManager.showCustomIcon();
  else if (show === false) MainChannel.mainCH.hideCustomAds(CustomAdType.Icon);
}

/** Shows or hides the icon advert in scenes outside a game, if `icon_normal` is on. */
export function setNormalIcon({ left }: Pick<Scene, 'left'>): void {
  if (switches().icon_normal === 1) setIcon(left);
}

/** Call when a scene closes: hides the full-screen advert over it if `interstitial` is true. */
export function closeInterstitial({ interstitial }: { interstitial: Shown }): void {
  if (interstitial) MainChannel.mainCH.hideCustomAds(CustomAdType.Interstitial);
}

// Operations and slots for the adverts at the edges of the screen: `CUSTOM` on WEIXIN, `BLOCKS` on QQ

const CUSTOM = {
  show: 'showCustomAdWx',
  hide: 'hideCustomAdsWx',
  bottom: CustomSlot.Carousel,
  left: CustomSlot.Left,
  right: CustomSlot.Right,
} as const;

const BLOCKS = {
  show: 'showBlockAd',
  hide: 'hideBlockAd',
  bottom: BlockSlot.Bottom,
  left: BlockSlot.Left,
  right: BlockSlot.Right,
} as const;

type Slots = typeof CUSTOM | typeof BLOCKS;

const ownSlots = (): Slots => (MainChannel.mainCH.h === ChannelId.QQ ? BLOCKS : CUSTOM);

function setSlot({ show, hide }: Slots, slot: number, shown: Shown): void {
  if (shown !== null) MainChannel.mainCH[shown ? show : hide](slot);
}

/** Shows or hides the bottom advert: a banner if `HorizontalBanner` is 1, small adverts if 2, otherwise none. */
export function setBottom(show: Shown): void {
  const choice = switches().HorizontalBanner;
  if (choice === 1) setBanner(show);
  else if (choice === 2) setSlot(ownSlots(), ownSlots().bottom, show);
}

export function setSides({ left, right }: Sides): void {
  const slots = ownSlots();
  setSlot(slots, slots.right, right);
  setSlot(slots, slots.left, left);
}

const NONE: Sides = { left: false, right: false };

/** Shows or hides a scene's side adverts; always hides them if `normalSingleCustomAd` is off. */
export const setNormalSides = (scene: Sides): void =>
  setSides(switches().normalSingleCustomAd === 1 ? scene : NONE);

export const setGameSides = (scene: Sides): void =>
  setSides(switches().gameSingleCustomAd === 1 ? scene : NONE);

/** Shows or hides WEIXIN's extra columns of adverts, one on each side. */
export function setColumns({ left, right }: Sides): void {
  if (switches().VerticalGridChance !== 1) return;
  setSlot(CUSTOM, CustomSlot.MultipleRight, right);
  setSlot(CUSTOM, CustomSlot.MultipleLeft, left);
}

/** Updates the side adverts when a scene closes: true hides an advert, false shows it again. */
export function closeSides({ left, right }: Sides): void {
  if (switches().normalSingleCustomAd !== 1) return;
  setSides({ left: afterClosing(left), right: afterClosing(right) });
}

export const closeColumns = ({ left, right }: Sides): void =>
  setColumns({ left: afterClosing(left), right: afterClosing(right) });
