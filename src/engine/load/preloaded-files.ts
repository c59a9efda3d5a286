import { extensionOf } from './load-types';

const TEXT_FILES = new Set(['ls', 'lh', 'lmat', 'ltc', 'json', 'atlas']);
/** Scene files that are read as bytes, not as text. */
const RAW_SCENE = /\.(lanit|ltcb)\./;
const SLICE = 8192;
const OPENING_BRACKETS = [123, 91];

/** Files that are in memory before they are requested, by address: bytes, texts or parsed values. */
export class PreloadedFiles extends Map<string, unknown> {
  /** Called with the address of each text file that is read from here. */
  taken: ((url: string) => void) | null = null;

  /** Content of a file in the form that a request would give; null if damaged. Text files are parsed only once. */
  read(url: string): unknown {
    const content = this.get(url);
    const extension = extensionOf(url);
    const isText = TEXT_FILES.has(extension) && !(extension === 'ls' && RAW_SCENE.test(url));
    if (content === undefined || !isText) return content;
    this.taken?.(url);
    if (!(content instanceof ArrayBuffer)) return content;
    try {
      const parsed = parse(new Uint8Array(content), extension);
      this.set(url, parsed);
      return parsed;
    } catch {
      return null;
    }
  }
}

/** Parses JSON or a plain text atlas. Only ".json" files and these atlases can contain characters of several bytes. */
function parse(bytes: Uint8Array, extension: string): unknown {
  const plainAtlas = extension === 'atlas' && !OPENING_BRACKETS.includes(bytes[0]);
  if (plainAtlas) return new TextDecoder().decode(bytes);
  return JSON.parse(extension === 'json' ? new TextDecoder().decode(bytes) : letterByLetter(bytes));
}

/** Converts each byte to one character, in slices, since a call takes a limited number of arguments. */
function letterByLetter(bytes: Uint8Array): string {
  let text = '';
  for (let at = 0; at < bytes.length; at += SLICE) {
    text += String.fromCharCode(...bytes.subarray(at, at + SLICE));
  }
  return text;
}
