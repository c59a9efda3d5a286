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

// WEIXIN and QQ have slots around the game

interface Slots {
  set(slot: number, show: boolean): void;
  bottom: number;
  left: number;
  right: number;
}

const CUSTOM: Slots = {
  set(slot, show) {
    if (show) MainChannel.mainCH.showCustomAdWx(slot);
    else MainChannel.mainCH.hideCustomAdsWx(slot);
  },
  bottom: CustomSlot.Carousel,
  left: CustomSlot.Left,
  right: CustomSlot.Right,
};

const BLOCKS: Slots = {
  set(slot, show) {
    if (show) MainChannel.mainCH.showBlockAd(slot);
    else MainChannel.mainCH.hideBlockAd(slot);
  },
  bottom: BlockSlot.Bottom,
  left: BlockSlot.Left,
  right: BlockSlot.Right,
};

function setSlot(place: 'bottom' | 'left' | 'right', show: Shown): void {
  const slots = MainChannel.mainCH.h === ChannelId.QQ ? BLOCKS : CUSTOM;
  if (show !== null) slots.set(slots[place], show);
}

/** The operators choose between a banner, a slot of the platform and nothing. */
export function setBottom(show: Shown): void {
  const choice = switches().HorizontalBanner;
  if (choice === 1) setBanner(show);
  else if (choice === 2) setSlot('bottom', show);
}

export function setSides({ left, right }: Sides): void {
  setSlot('right', right);
  setSlot('left', left);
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
  if (right !== null) CUSTOM.set(CustomSlot.MultipleRight, right);
  if (left !== null) CUSTOM.set(CustomSlot.MultipleLeft, left);
}

/** Beside a scene that closes. */
export function closeSides({ left, right }: Sides): void {
  if (switches().normalSingleCustomAd !== 1) return;
  setSides({ left: afterClosing(left), right: afterClosing(right) });
}

export const closeColumns = ({ left, right }: Sides): void =>
  setColumns({ left: afterClosing(left), right: afterClosing(right) });
