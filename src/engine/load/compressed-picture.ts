const IDENTIFIER = [0xab, 0x4b, 0x54, 0x58, 0x20, 0x31, 0x31, 0xbb, 0x0d, 0x0a, 0x1a, 0x0a];
/** Byte offsets of the numbers in the header of a ".ktx" file. `HEAD` is the header's length. */
const FORMAT = 28;
const WIDTH = 36;
const HEIGHT = 40;
const LEVELS = 56;
const NOTES_LENGTH = 60;
const HEAD = 64;

/** A picture in a compressed format of the graphics chip, with its mipmaps. */
export class CompressedPicture {
  constructor(
    readonly width: number,
    readonly height: number,
    /** Format of the pixels, as a WebGL constant. */
    readonly format: number,
    /** Mipmaps from the largest to the smallest. */
    readonly levels: Uint8Array[],
  ) {}
}

/** Parses a ".ktx" file with a 2D picture; null for anything else, and for a truncated file. */
export function readCompressedPicture(bytes: ArrayBuffer): CompressedPicture | null {
  const view = new DataView(bytes);
  if (bytes.byteLength < HEAD || IDENTIFIER.some((value, at) => view.getUint8(at) !== value)) return null;
  const number = (at: number) => view.getUint32(at, true);
  const levels: Uint8Array[] = [];
  let at = HEAD + number(NOTES_LENGTH);
  for (let left = Math.max(1, number(LEVELS)); left > 0; left--) {
    if (at + 4 > bytes.byteLength || at + 4 + number(at) > bytes.byteLength) return null;
    levels.push(new Uint8Array(bytes, at + 4, number(at)));
    at += 4 + Math.ceil(number(at) / 4) * 4;
  }
  return new CompressedPicture(number(WIDTH), number(HEIGHT), number(FORMAT), levels);
}
