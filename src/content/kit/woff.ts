import { inflateSync } from 'node:zlib';

const headerSize = 12;
const entrySize = 16;

/** Unpacks a WOFF 1 font into the plain font file from which it was made. */
export function unpackWoff(woff: Buffer): ArrayBuffer {
  const count = woff.readUInt16BE(12);
  const font = Buffer.alloc(woff.readUInt32BE(16));
  woff.copy(font, 0, 4, 8);
  font.writeUInt16BE(count, 4);
  let offset = headerSize + count * entrySize;
  for (let i = 0; i < count; i++) {
    const from = 44 + i * 20;
    const [packedAt, packedSize, size] = [4, 8, 12].map((at) => woff.readUInt32BE(from + at));
    const packed = woff.subarray(packedAt, packedAt + packedSize);
    (packedSize < size ? inflateSync(packed) : packed).copy(font, offset);
    const to = headerSize + i * entrySize;
    woff.copy(font, to, from, from + 4);
    woff.copy(font, to + 4, from + 16, from + 20);
    font.writeUInt32BE(offset, to + 8);
    font.writeUInt32BE(size, to + 12);
    offset += (size + 3) & ~3;
  }
  return font.buffer.slice(font.byteOffset, font.byteOffset + font.byteLength) as ArrayBuffer;
}
