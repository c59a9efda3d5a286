import type { PackageFile } from './package-file';

/** Content of a package file: the layout and the atlas pictures. */
export interface PackedPackage {
  layout: PackageFile;
  /** The atlas pictures, each as the content of a PNG, JPEG or WebP file. */
  atlases: Uint8Array[];
}

interface Head {
  layout: PackageFile;
  /** Byte length of each atlas picture; the pictures follow the head in this order. */
  atlases: number[];
}

const HEAD_LENGTH_BYTES = 4;

/** Writes a package file: length of the head (32 bits, little-endian), head (JSON, UTF-8), atlas pictures. */
export function packPackage({ layout, atlases }: PackedPackage): Uint8Array {
  const head: Head = { layout, atlases: atlases.map((atlas) => atlas.length) };
  const text = new TextEncoder().encode(JSON.stringify(head));
  const start = HEAD_LENGTH_BYTES + text.length;
  const packed = new Uint8Array(atlases.reduce((sum, atlas) => sum + atlas.length, start));
  new DataView(packed.buffer).setUint32(0, text.length, true);
  packed.set(text, HEAD_LENGTH_BYTES);
  let at = start;
  for (const atlas of atlases) {
    packed.set(atlas, at);
    at += atlas.length;
  }
  return packed;
}

/** Reads a package file. Throws if the file is truncated or isn't a package. */
export function unpackPackage(bytes: Uint8Array): PackedPackage {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  const take = (from: number, length: number) => {
    if (from + length > bytes.length) throw new Error('A UI package is cut off');
    return bytes.subarray(from, from + length);
  };
  const headLength = view.getUint32(0, true);
  const head = JSON.parse(new TextDecoder().decode(take(HEAD_LENGTH_BYTES, headLength))) as Head;
  let at = HEAD_LENGTH_BYTES + headLength;
  const atlases = head.atlases.map((length) => {
    at += length;
    return take(at - length, length);
  });
  return { layout: head.layout, atlases };
}
