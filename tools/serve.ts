import { execFile } from 'node:child_process';
import { watch } from 'node:fs';
import { promisify } from 'node:util';
import { buildPage, buildScripts, copyContent, pageFolder } from './build';
import { servePage } from './page-server';

const isWatching = process.argv.includes('--watch');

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
  watch('src', { recursive: true }, () => {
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
