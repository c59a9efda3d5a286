import { execFile } from 'node:child_process';
import { promisify } from 'node:util';
import { watch } from 'chokidar';
import { buildPage, buildScripts, copyContent, isWatching, pageFolder } from './build';
import { servePage } from './page-server';

await buildPage(isWatching);
const { address } = await servePage(pageFolder, Number(process.env.PORT ?? 5173)).catch(() =>
  servePage(pageFolder),
);
console.log(`The game runs at ${address}?shell=1${isWatching ? '&log=1' : ''}`);

if (isWatching) {
  const scripts = again('scripts', () => buildScripts(true));
  // Runs in a process of its own, as this one would reuse the modules that it has already imported.
  const content = again('content', () =>
    promisify(execFile)(process.execPath, [...process.execArgv, 'tools/content.ts']).finally(copyContent),
  );
  // At its start the watcher reports all files. Those that were changed during the first build must be built again.
  watch('src', { alwaysStat: true }).on('all', (_, __, found) => {
    if (found && found.ctimeMs < performance.timeOrigin) return;
    void scripts();
    void content();
  });
}

/** Returns a function that runs `work`. Calls during a run lead to one more run after it. */
function again(name: string, work: () => Promise<unknown>): () => Promise<void> {
  let isBusy = false;
  let isWanted = false;
  return async () => {
    isWanted = true;
    if (isBusy) return;
    isBusy = true;
    while (isWanted) {
      isWanted = false;
      await work().then(
        () => console.log(`rebuilt the ${name}`),
        (error) => console.error(String(error)),
      );
    }
    isBusy = false;
  };
}
