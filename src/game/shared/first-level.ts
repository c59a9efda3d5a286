/** The start page tells the player of every error until this is called. */
const page = globalThis as unknown as Pick<Window, 'startDone'>;

const waiting: (() => void)[] = [];

/** No level has stood yet in this run of the app. */
export const isStarting = (): boolean => page.startDone !== undefined;

/** For what must not hold up the first level; later on it is done at once. */
export function afterFirstLevel(work: () => void): void {
  if (isStarting()) waiting.push(work);
  else work();
}

export function endStart(): void {
  page.startDone?.();
  for (const work of waiting.splice(0)) work();
}
