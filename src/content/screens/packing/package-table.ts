import type { ComponentFile } from '../../../ui';
import type { PaintedLetter } from '../art/digits';
import type { Drawing, Painting } from '../art/drawing';

/** Source of one UI package. */
export interface PackageTable {
  name: string;
  /** Folder of the package file, relative to the page. */
  folder: string;
  /** Paths of packages that must be loaded before this one. */
  needs?: string[];
  pictures?: Record<string, Drawing | PictureTable>;
  /** Bitmap fonts, by name. */
  letters?: Record<string, LettersTable>;
  components: Record<string, ComponentFile>;
  /** Classes to generate, through which the game's code accesses the parts of a component. */
  binders?: BinderTable[];
}

interface PictureTable {
  art: Drawing | Painting;
  /** Borders that keep their size when the picture is stretched, in stage units: left, top, right, bottom. */
  borders?: [number, number, number, number];
  /** Pixels per stage unit; 2 by default. */
  density?: number;
  /** Exports a constant with the picture's URL, for the game's code. */
  published?: boolean;
}

interface LettersTable {
  /** Height of a letter in stage units. */
  height: number;
  glyphs: Record<string, PaintedLetter>;
}

export interface BinderTable {
  /** Name of the generated class. */
  name: string;
  item: string;
  /** Base class. By default, the UI kit's class for this kind of component. */
  base?: 'FComp' | 'FButton' | 'FDialog';
  /** Names of the fields, separated by spaces. */
  fields: string;
  /** True if the component gets no class of its own. Its parts are then fields of the surrounding screen's class. */
  plain?: boolean;
}

/** Binder for a component that only plays the animation `t0`. */
export const decoration = (name: string): BinderTable => ({ name, item: name, fields: 't0', plain: true });

export function pictureTable(picture: Drawing | PictureTable): PictureTable {
  return 'art' in picture ? picture : { art: picture };
}
