/** The page's global object. Its function `startDone` ends the start of the app, then removes itself. */
const page = globalThis as unknown as Pick<Window, 'startDone'>;

const waiting: (() => void)[] = [];

/** True until the first level since the start of the app is shown. */
export const isStarting = (): boolean => page.startDone !== undefined;

/** Runs `work` once the first level is shown, so that it doesn't delay the level. Later calls run `work` at once. */
export function afterFirstLevel(work: () => void): void {
  if (isStarting()) waiting.push(work);
  else work();
}

export function endStart(): void {
  page.startDone?.();
  for (const work of waiting.splice(0)) work();
}
