import * as W from '../../framework';

/** There when a level ends, also when the line is gone by then. */
export const RESULT_SCREENS = ['res/atlas/fgui/ResultWin', 'res/atlas/fgui/ResultFail'];

/** Resource ids from the first to the last. */
export const range = (first: number, last: number): number[] =>
  Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** A build asks for one piece after the other. Fetched all at once before, none has to be waited for. */
export function fetchAhead(ids: readonly number[]): void {
  for (const id of ids) if (id > 0) W.LM.C(id, null, () => {});
}

/** Materials that have to be there when they are wanted, and the atlases: before a mode's first level. */
export function prepareContent(materials: readonly number[], done: () => void): void {
  for (const id of materials) W.Mem.setMenu({ id }, { snc: 1, li: 1 });
  W.Mem.loadPrefabs(W.MEM_LOAD_TYPE.SHOW_NOW, null, () => {
    W.LM.ls('atlas', { fcb: done });
  });
}
