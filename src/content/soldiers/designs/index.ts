import { CHAMPIONS } from './champions';
import type { Design } from './design';
import { FAR } from './far';
import { NEAR_LATER } from './near-later';
import { NEAR_START } from './near-start';

/** By the model's name. */
export const DESIGNS: Record<string, Design> = { ...NEAR_START, ...NEAR_LATER, ...FAR, ...CHAMPIONS };
