import { measureBusyLevel } from './bench/busy-level';
import { measureBusyRooms } from './bench/busy-rooms';
import { compareCrowds } from './bench/crowds';
import { measureFirstMoments } from './bench/first-moments';
import { measureMemory } from './bench/levels-in-a-row';
import { measureStartOverLine } from './bench/start-over-line';
import { measureStart } from './bench/start-time';
import { buildPage, pageFolder } from './build';
import { buildContent, reportSizes } from './content';
import { packageNames } from './packaged-names';

/**
 * Measures performance and sizes. `npm run bench` runs all parts, `npm run bench -- level size` only those two. Times
 * are processor time of the page's main thread; on a busy machine they still come out too high.
 */
const parts: Record<string, () => Promise<unknown>> = {
  crowd: compareCrowds,
  level: measureBusyLevel,
  moments: measureFirstMoments,
  rooms: measureBusyRooms,
  start: measureStart,
  line: measureStartOverLine,
  memory: measureMemory,
  size: async () => reportSizes(await buildContent()),
};

const wanted = process.argv.slice(2);
await buildPage();
packageNames(pageFolder);
for (const [name, measure] of Object.entries(parts))
  if (wanted.length === 0 || wanted.includes(name)) await measure();
