import { CHAMPIONS } from './champions';
import type { Design } from './design';
import { FAR_EARLY } from './far-early';
import { FAR_LATE } from './far-late';
import { NEAR_HIGH } from './near-high';
import { NEAR_MIDDLE } from './near-middle';
import { NEAR_START } from './near-start';

/** Designs by model name. */
export const DESIGNS: Record<string, Design> = {
  ...NEAR_START,
  ...NEAR_MIDDLE,
  ...NEAR_HIGH,
  ...FAR_EARLY,
  ...FAR_LATE,
  ...CHAMPIONS,
};
