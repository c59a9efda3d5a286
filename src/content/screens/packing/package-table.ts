import type { ComponentFile } from '../../../ui';
import type { PaintedLetter } from '../art/digits';
import type { Drawing, Painting } from '../art/drawing';

/** One package as the game's screens are written down. */
export interface PackageTable {
  name: string;
  /** Folder of the package file in the page. */
  folder: string;
  /** Directories of the packages that have to be there before it. */
  needs?: string[];
  pictures?: Record<string, Drawing | PictureTable>;
  /** Painted letters. */
  letters?: Record<string, LettersTable>;
  components: Record<string, ComponentFile>;
  /** Classes that code fills with the parts of a component. */
  binders?: BinderTable[];
}

interface PictureTable {
  art: Drawing | Painting;
  /** Parts that keep their size when the picture is stretched, in stage units: left, top, right, bottom. */
  borders?: [number, number, number, number];
  /** Pixels for one stage unit. Default 2. */
  density?: number;
  /** The game asks for it by name. */
  published?: boolean;
}

interface LettersTable {
  /** Height of a letter in stage units. */
  height: number;
  glyphs: Record<string, PaintedLetter>;
}

export interface BinderTable {
  /** Name of the class. */
  name: string;
  item: string;
  /** Class that it extends; left out, the kit's own for the item. */
  base?: 'FComp' | 'FButton' | 'FDialog';
  /** Names of the fields, separated by spaces. */
  fields: string;
  /** No class of the game is bound to the item: inside a screen its parts go to that screen. */
  plain?: boolean;
}

/** Something that only moves: no class runs it. */
export const decoration = (name: string): BinderTable => ({ name, item: name, fields: 't0', plain: true });

export function pictureTable(picture: Drawing | PictureTable): PictureTable {
  return 'art' in picture ? picture : { art: picture };
}
