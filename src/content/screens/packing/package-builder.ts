import { type FontFile, type ItemFile, type PackageFile, type PictureFile, packPackage } from '../../../ui';
import type { ContentOutput } from '../../kit/content-group';
import { type Atlas, type AtlasEntry, arrange, drawAtlas } from './atlas';
import { type PackageTable, pictureTable } from './package-table';

const DENSITY = 2;

interface PlannedPackage {
  layout: PackageFile;
  entries: AtlasEntry[];
  /** Null for a package without pictures. */
  atlas: Atlas | null;
}

export async function writePackages(tables: readonly PackageTable[], output: ContentOutput): Promise<void> {
  for (const table of tables) output.write(`${table.folder}/${table.name}.bin`, await buildPackage(table));
}

/** Builds the package file that the game loads. */
async function buildPackage(table: PackageTable): Promise<Uint8Array> {
  const { layout, entries, atlas } = planPackage(table);
  return packPackage({ layout, atlases: atlas ? [await drawAtlas(entries, atlas)] : [] });
}

/** Creates the layout and arranges the pictures in the atlas, but doesn't render them. */
export function planPackage(table: PackageTable): PlannedPackage {
  const items: Record<string, ItemFile> = {};
  const entries: AtlasEntry[] = [];
  const targets: { box: PictureFile['box'] }[] = [];
  const add = <T extends { box: PictureFile['box'] }>(target: T, entry: AtlasEntry): T => {
    entries.push(entry);
    targets.push(target);
    return target;
  };
  for (const [name, picture] of Object.entries(table.pictures ?? {})) {
    const { art, density = DENSITY, borders } = pictureTable(picture);
    const file: PictureFile = { kind: 'picture', box: [0, 0, 0, 0], scale: 1 / density };
    if (borders) file.borders = borders.map((border) => border * density) as PictureFile['borders'];
    items[name] = add(file, { art, density });
  }
  for (const [name, letters] of Object.entries(table.letters ?? {})) {
    const glyphs: FontFile['glyphs'] = {};
    for (const [character, { art, advance }] of Object.entries(letters.glyphs)) {
      const glyph = { box: [0, 0, 0, 0] as PictureFile['box'], advance: Math.round(advance * DENSITY) };
      glyphs[character] = add(glyph, { art, density: DENSITY });
    }
    items[name] = { kind: 'font', height: letters.height * DENSITY, glyphs };
  }
  const atlas = entries.length > 0 ? arrange(entries) : null;
  targets.forEach((target, at) => {
    if (atlas) target.box = atlas.boxes[at];
  });
  const { name, needs, components } = table;
  return { layout: { name, needs, items: { ...items, ...components } }, entries, atlas };
}
