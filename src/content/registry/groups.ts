/** Content is delivered in groups; the index is what registry rows and group loads name. */
interface LoadGroup {
  readonly index: number;
  readonly name: string;
}

/** Group 1 counts as always present; "atlas" holds pictures only and no resource ids. */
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

/** All content lies below this folder of the page. */
export const CONTENT_ROOT = 'res/';

export const groupFolder = (name: string): string => `${CONTENT_ROOT}${name}/`;
