/** A group of content files that the game loads together. Other files refer to it by `index` or `name`. */
interface LoadGroup {
  readonly index: number;
  readonly name: string;
}

/** All content groups. "base" counts as always loaded. "atlas" contains only pictures, which have no resource ids. */
export const CONTENT_GROUPS: readonly LoadGroup[] = [
  { index: 1, name: 'base' },
  { index: 3, name: 'start' },
  { index: 4, name: 'near' },
  { index: 5, name: 'atlas' },
  { index: 6, name: 'sound' },
  { index: 7, name: 'far' },
  { index: 8, name: 'war' },
  { index: 9, name: 'tower' },
  { index: 10, name: 'runner' },
  { index: 11, name: 'runner-levels' },
  { index: 12, name: 'war-levels' },
  { index: 13, name: 'tower-levels' },
];

/** Folder with all content, relative to the page. */
export const CONTENT_ROOT = 'res/';

export const groupFolder = (name: string): string => `${CONTENT_ROOT}${name}/`;
