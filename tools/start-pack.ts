import { existsSync, readFileSync } from 'node:fs';
import { extname, join, posix } from 'node:path';
import { START_PACK } from '../src/content/boot-data/boot-section';
import { resourcePath } from '../src/content/registry';
import { designTables } from '../src/content/tables';
import type * as W from '../src/framework';
import { MyDramaTemp } from '../src/game/data/my-drama-temp';
import { BULLET } from '../src/game/modes/home/roles/bullets/shoot';
import { GIFT } from '../src/game/modes/home/scene/board-record';
import { EFFECTS, FIXED_PIECES, MATERIALS, SCREENS } from '../src/game/modes/home/scene/home-content';
import { standingAt } from '../src/game/modes/home/track/marker-names';
import { packFiles } from './pack-files';
import { writeWhole } from './whole-file';

/** Types of files that contain paths of further files, relative to their own. */
const LISTS = new Set(['.lh', '.ls', '.lmat', '.ltc']);
const FILE_NAME = /"([^"\\]+\.[a-z\d]+)"/g;

const DESIGN_TABLES = 'data/design_tables.json';
/** Base ids of the models of melee (`NEAR`) and ranged (`FAR`) enemies at the finish. The merge level is added. */
const NEAR = 1000;
const FAR = 2000;

/** Packs all files that a new player's first level needs: one request instead of some two hundred. */
export function writeStartPack(folder: string): void {
  const files = new Set([DESIGN_TABLES, ...SCREENS.map((path) => `${path}.bin`)]);
  for (const id of firstLevel(folder)) collect(folder, resourcePath(id), files);
  writeWhole(
    join(folder, START_PACK),
    packFiles([...files].sort().map((file) => [file, readFileSync(join(folder, file))])),
  );
}

function firstLevel(folder: string): number[] {
  const { rid, sky, fl, bl } = MyDramaTemp.creatByJson(designTables().drama_temp[1] as W.DesignRow);
  const markers = names(readFileSync(join(folder, resourcePath(rid)), 'utf8'));
  const range = (pair: readonly string[] = [], models: number): number[] => {
    const [first, last] = pair.map(Number);
    return Array.from({ length: last - first + 1 }, (_, i) => models + first + i);
  };
  return [
    ...Object.values(FIXED_PIECES),
    ...MATERIALS,
    ...EFFECTS,
    ...markers.map(standingAt),
    ...range(fl, NEAR),
    ...range(bl, FAR),
    rid,
    sky,
    GIFT.rid,
    BULLET,
  ].filter((id) => id > 0);
}

const names = (level: string): string[] => [...level.matchAll(/"name":"([^"]+)"/g)].map(([, name]) => name);

function collect(folder: string, path: string, files: Set<string>): void {
  if (files.has(path)) return;
  files.add(path);
  if (!LISTS.has(extname(path))) return;
  for (const [, name] of readFileSync(join(folder, path), 'utf8').matchAll(FILE_NAME)) {
    const other = posix.join(posix.dirname(path), name);
    if (existsSync(join(folder, other))) collect(folder, other, files);
  }
}
