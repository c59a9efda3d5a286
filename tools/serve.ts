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
  // In a process of its own: this one would never read a module again that it has imported once.
  const content = again('content', () =>
    promisify(execFile)(process.execPath, [...process.execArgv, 'tools/content.ts']).finally(copyContent),
  );
  // It names every file as it starts: what has changed during the first build counts, too.
  watch('src', { alwaysStat: true }).on('all', (_, __, found) => {
    if (found && found.ctimeMs < performance.timeOrigin) return;
    void scripts();
    void content();
  });
}

/** Starts the work, and once more for all calls that come meanwhile. */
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
        () => console.log(`${name} built again`),
        (error) => console.error(String(error)),
      );
    }
    isBusy = false;
  };
}
