/** Folder into which the build writes the files of all groups. */
export const contentFolder = 'build/content';

/** Writes the files of a group. Paths are relative to the page folder, with "/" on every system. */
export interface ContentOutput {
  write(path: string, content: Uint8Array | string): void;
  json(path: string, value: unknown): void;
}

/**
 * Content files that are built together. `npm run content` builds every `group` that an index.ts below src/content
 * exports, unless its folder, its imports from src/content and `uses` are unchanged.
 */
export interface ContentGroup {
  /** True if the player needs these files before the first level. Such groups have a size limit of their own. */
  start: boolean;
  /** More sources of the group, as paths below src/: code outside src/content, and files that are read as text. */
  uses?: string[];
  /** Builds this group after the others and whenever one of them changes, because it reads their files. */
  last?: boolean;
  build(output: ContentOutput): void | Promise<void>;
}
