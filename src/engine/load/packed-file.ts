/**
 * Reads a pack file: the number of files, then the name (16-bit length and UTF-8), size and bytes of each. Other
 * numbers have 32 bits; all are little-endian. Throws if the pack is truncated.
 */
export function readPack(pack: ArrayBuffer): Map<string, ArrayBuffer> {
  const view = new DataView(pack);
  const files = new Map<string, ArrayBuffer>();
  let at = 0;
  const take = (size: number): ArrayBuffer => {
    if (size < 0 || at + size > pack.byteLength) throw new Error('The pack is cut short');
    at += size;
    return pack.slice(at - size, at);
  };
  const count = view.getInt32(at, true);
  at += 4;
  for (let i = 0; i < count; i++) {
    const length = view.getUint16(at, true);
    at += 2;
    const name = new TextDecoder().decode(take(length));
    const size = view.getInt32(at, true);
    at += 4;
    files.set(name, take(size));
  }
  return files;
}

/** Folder of the names in a pack: the page's own or, for a pack from a server, its address up to "res/". */
export function packFolder(url: string): string {
  return url.startsWith('http') ? url.slice(0, Math.max(0, url.indexOf('res/'))) : '';
}
