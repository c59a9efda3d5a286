import type { PackageFile } from './package-file';

/** A package as it is shipped: one file with the layout and the atlas pictures. */
export interface PackedPackage {
  layout: PackageFile;
  /** PNG, JPEG or WebP files. */
  atlases: Uint8Array[];
}

interface Head {
  layout: PackageFile;
  /** Byte lengths of the pictures that follow, in their order. */
  atlases: number[];
}

const HEAD_LENGTH_BYTES = 4;

/** Layout: length of the head (32 bits, little-endian), head (JSON, UTF-8), pictures. */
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

/** Throws on a file that is cut off or is no package. */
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
