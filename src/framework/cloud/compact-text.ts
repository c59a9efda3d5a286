import { readCompact } from './compact-reader';
import { writeCompact } from './compact-writer';

/** Converts JSON values to a compact text for uploads, a third as long as JSON, and back. */
export const CompactText = { s: writeCompact, p: readCompact };
