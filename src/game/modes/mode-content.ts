import * as W from '../../framework';

/** UI packages of the result screens, loaded ahead in case the connection is lost during the level. */
export const RESULT_SCREENS = ['res/atlas/fgui/ResultWin', 'res/atlas/fgui/ResultFail'];

/** All resource ids from `first` to `last`, including both. */
export const range = (first: number, last: number): number[] =>
  Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** Loads resources in parallel before a level is built: the build would load them one after the other. */
export function fetchAhead(ids: readonly number[]): void {
  for (const id of ids) if (id > 0) W.LM.C(id, null, () => {});
}

/**
 * Loads the texture atlases and the given materials, then calls `done`. Levels use these materials without waiting for
 * them to load.
 */
export function prepareContent(materials: readonly number[], done: () => void): void {
  for (const id of materials) W.Mem.setMenu({ id }, { snc: 1, li: 1 });
  W.Mem.loadPrefabs(W.MEM_LOAD_TYPE.SHOW_NOW, null, () => {
    W.LM.ls('atlas', { fcb: done });
  });
}
