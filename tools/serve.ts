import { watch } from 'node:fs';
import { buildPage, pageFolder } from './build';
import { servePage } from './page-server';

await buildPage();
const { address } = await servePage(pageFolder, Number(process.env.PORT ?? 5173)).catch(() =>
  servePage(pageFolder),
);
console.log(`The game runs at ${address}?shell=1`);

if (process.argv.includes('--watch')) {
  let building = false;
  let changed = false;
  const rebuild = async () => {
    changed = true;
    if (building) return;
    building = true;
    while (changed) {
      changed = false;
      await buildPage().then(
        () => console.log('built again'),
        (error) => console.error(String(error)),
      );
    }
    building = false;
  };
  watch('src', { recursive: true }, rebuild);
}
