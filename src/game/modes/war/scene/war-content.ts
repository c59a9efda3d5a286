import * as W from '../../../../framework';

const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** Characters over the figures: wanted at once when they are wanted. */
export const MATERIALS = range(5400, 5411);
export const EFFECTS = [6101, 6102, 6103];

/** What every level is made of, besides its file and the opponents. */
export const FIXED_PIECES = { stage: 40000, hero: 1100, heroModel: 1001 };
const IN_ROOMS = [2100, 3200, 3201, 3202, 3203];

/** Fetched all at once, none has to be waited for when the level is put together. */
export function fetchPieces(level: number): void {
  for (const id of [level, ...Object.values(FIXED_PIECES), ...IN_ROOMS, ...EFFECTS])
    W.LM.C(id, null, () => {});
}
