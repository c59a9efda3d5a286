/** Where the build puts the files of all groups. */
export const contentFolder = 'build/content';

/** Takes the files of a group; paths are relative to the page folder, with "/" on every machine. */
export interface ContentOutput {
  write(path: string, content: Uint8Array | string): void;
  json(path: string, value: unknown): void;
}

/**
 * One family of content files. Each folder of src/content with an index.ts that exports a `group` is built by
 * `npm run content`, and built again only when its own sources or those it names in `uses` have changed.
 */
export interface ContentGroup {
  /** Loaded before the player can start the first level: these files count towards the start set. */
  start: boolean;
  /** Further source folders (under src/) that the files are made from. */
  uses?: string[];
  /** It reads the files of the others: it is built after them, and again when any of them has changed. */
  last?: boolean;
  build(output: ContentOutput): void | Promise<void>;
}
