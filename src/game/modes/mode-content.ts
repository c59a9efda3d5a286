import * as W from '../../framework';

/** Effects go back to their pools by themselves after so many frames. */
const EFFECT_FRAMES = 240;
const NO_LIMIT = 999;

/** There when a level ends, also when the line is gone by then. */
export const RESULT_SCREENS = ['res/atlas/fgui/ResultWin', 'res/atlas/fgui/ResultFail'];

/** Resource ids from the first to the last. */
export const range = (first: number, last: number): number[] =>
  Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** A build asks for one piece after the other. Fetched all at once before, none has to be waited for. */
export function fetchAhead(ids: readonly number[]): void {
  for (const id of ids) if (id > 0) W.LM.C(id, null, () => {});
}

/** Materials that have to be there when they are wanted, the effects of a mode, and the atlases: before its first level. */
export function prepareContent(
  materials: readonly number[],
  effects: readonly number[],
  done: () => void,
): void {
  for (const id of materials) W.Mem.setMenu({ id }, { snc: 1, li: 1 });
  for (const id of effects) W.Mem.setMenu({ id, sd: EFFECT_FRAMES }, { li: NO_LIMIT });
  W.Mem.loadPrefabs(W.MEM_LOAD_TYPE.SHOW_NOW, null, () => {
    W.LM.ls('atlas', { fcb: done });
  });
}
