import { BlockSlot, CustomAdType, CustomSlot } from './enums';
import { isLandscape, isPortrait } from './screen';

/** Position and size of an advert on the screen, in the platform's own units. */
export interface Placement {
  x?: number;
  y?: number;
  left?: number;
  top?: number;
  /** Used instead of `top` by scenes that ask for a `placement` other than 2, such as the result. */
  top1?: number;
  width?: number;
  height?: number;
  /** Distance by which the advert moves down on tall screens. */
  move?: number;
  /** QQ only: number of small adverts in a row or column, and its direction ("landscape" or "vertical"). */
  num?: number;
  or?: string;
  /** Seconds after which the platform replaces the advert. */
  adIntervals?: number;
  closeTimer?: number;
}

export function wxCustomSlot(w: number, h: number, slot: CustomSlot): Placement | undefined {
  switch (slot) {
    case CustomSlot.Matrix:
      return { x: 0, y: 140, move: 40 };
    case CustomSlot.Carousel:
      return { x: w / 2 - 160, y: h - 110 };
    case CustomSlot.Right:
      return { x: w - 95 + 15, y: 80, move: 40 };
    case CustomSlot.Left:
      return { x: 15, y: 80, move: 40 };
    default:
      return undefined;
  }
}

export function wxBanner(w: number, h: number): Placement {
  return { adIntervals: 30, left: 0, top: h - 115, width: w, height: 80 };
}

/** Position of a custom advert on a screen of `w` × `h`. `portraitTop` is its top edge in portrait orientation. */
function customSlot(w: number, h: number, portraitTop: number): Placement | undefined {
  if (isPortrait()) return { left: 0, top: portraitTop };
  if (isLandscape()) return { left: w / 2 - 540, top: h / 2 - 360 };
  return undefined;
}

export function vivoCustom(w: number, h: number): Placement | undefined {
  return customSlot(w, h, (h - 800) / 2 + 500);
}

export function vivoBanner(w: number, h: number): Placement {
  return isLandscape() ? { left: (w - 1080) / 2, top: h - 170, width: w } : {};
}

export function oppoCustom(w: number, h: number, type: CustomAdType): Placement | undefined {
  if (type === CustomAdType.Icon) return { left: 5, top: 450, width: 300 };
  if (type !== CustomAdType.Interstitial) return undefined;
  if (isPortrait()) return { left: 105, top: (h - 0.85 * w) / 2 + 500, width: w };
  if (isLandscape()) return { left: 105, top: (h - 0.85 * h) / 2, width: w };
  return { left: 0, top: 0, width: w };
}

export function qqBlock(w: number, h: number, slot: BlockSlot): Placement | undefined {
  switch (slot) {
    case BlockSlot.Bottom:
      return { x: 20, y: h - 150, num: 4, move: 0, or: 'landscape' };
    case BlockSlot.Left:
      return { x: 20, y: 160, num: 1, move: 0, or: 'vertical' };
    case BlockSlot.Right:
      return { x: w - 100, y: 160, num: 1, move: 0, or: 'vertical' };
    default:
      return undefined;
  }
}

export function huaweiBanner(_w: number, h: number): Placement {
  return { adIntervals: 60, top: h / 3 - 57, left: 0, height: 57, width: 360 };
}

export function xiaomiCustom(w: number, h: number): Placement | undefined {
  return customSlot(w, h, (h - 778) / 2 + 250);
}
