/** Where the build puts the files of all groups. */
export const contentFolder = 'build/content';

/** Takes the files of a group; paths are relative to the page folder, with "/" on every machine. */
export interface ContentOutput {
  write(path: string, content: Uint8Array | string): void;
  json(path: string, value: unknown): void;
}

/**
 * One family of content files. Each folder of src/content with an index.ts that exports a `group` is built by
 * `npm run content`, and built again only when its sources have changed: its own, what they import of src/content, and
 * `uses`.
 */
export interface ContentGroup {
  /** Loaded before the player can start the first level: these files count towards the start set. */
  start: boolean;
  /** Folders and files under src/ that count, too: those outside of src/content, and what is read as text. */
  uses?: string[];
  /** It reads the files of the others: it is built after them, and again when any of them has changed. */
  last?: boolean;
  build(output: ContentOutput): void | Promise<void>;
}
