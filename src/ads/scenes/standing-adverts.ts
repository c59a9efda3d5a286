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

/** Outside of games. */
export function setNormalIcon({ left }: Pick<Scene, 'left'>): void {
  if (switches().icon_normal === 1) setIcon(left);
}

/** OPPO: a custom advert that stands over a scene goes with it. */
export function closeInterstitial({ interstitial }: { interstitial: Shown }): void {
  if (interstitial) MainChannel.mainCH.hideCustomAds(CustomAdType.Interstitial);
}

// WEIXIN and QQ have slots around the game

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

/** The operators choose between a banner, a slot of the platform and nothing. */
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

/** Nothing stands beside a scene while the operators want nothing there. */
export const setNormalSides = (scene: Sides): void =>
  setSides(switches().normalSingleCustomAd === 1 ? scene : NONE);

export const setGameSides = (scene: Sides): void =>
  setSides(switches().gameSingleCustomAd === 1 ? scene : NONE);

/** WEIXIN: further adverts in a column on each side. */
export function setColumns({ left, right }: Sides): void {
  if (switches().VerticalGridChance !== 1) return;
  setSlot(CUSTOM, CustomSlot.MultipleRight, right);
  setSlot(CUSTOM, CustomSlot.MultipleLeft, left);
}

/** Beside a scene that closes. */
export function closeSides({ left, right }: Sides): void {
  if (switches().normalSingleCustomAd !== 1) return;
  setSides({ left: afterClosing(left), right: afterClosing(right) });
}

export const closeColumns = ({ left, right }: Sides): void =>
  setColumns({ left: afterClosing(left), right: afterClosing(right) });
