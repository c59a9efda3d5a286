import { readCompact } from './compact-reader';
import { writeCompact } from './compact-writer';

/** JSON values as short texts, for saves that travel: a third of the length. */
export const CompactText = { s: writeCompact, p: readCompact };
