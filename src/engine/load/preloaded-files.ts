import { extensionOf } from './load-types';

const TEXT_FILES = new Set(['ls', 'lh', 'lmat', 'ltc', 'json', 'atlas']);
/** Scenes whose readers want the bytes. */
const RAW_SCENE = /\.(lanit|ltcb)\./;
const SLICE = 8192;
const OPENING_BRACKETS = [123, 91];

/** Files that are in memory before anybody asks for them, by address: bytes, texts or parsed values. */
export class PreloadedFiles extends Map<string, unknown> {
  /** Hears the address of each text file that is read from here. */
  taken: ((url: string) => void) | null = null;

  /** In the form that a request would give. Bytes of text files are read once; null for damaged ones. */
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

/** An atlas may be plain text instead of JSON. Of the others only JSON files hold more than single-byte letters. */
function parse(bytes: Uint8Array, extension: string): unknown {
  const plainAtlas = extension === 'atlas' && !OPENING_BRACKETS.includes(bytes[0]);
  if (plainAtlas) return new TextDecoder().decode(bytes);
  return JSON.parse(extension === 'json' ? new TextDecoder().decode(bytes) : letterByLetter(bytes));
}

/** In slices: a call takes only so many arguments. */
function letterByLetter(bytes: Uint8Array): string {
  let text = '';
  for (let at = 0; at < bytes.length; at += SLICE) {
    text += String.fromCharCode(...bytes.subarray(at, at + SLICE));
  }
  return text;
}
