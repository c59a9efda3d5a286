/**
 * Reads a pack: the number of files, then for each its name (length in 16 bits, UTF-8), its size and its bytes;
 * whole numbers of 32 bits, all little-endian. Throws when it is cut short.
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

/** Names in a pack from another server stand for files of the same server, below the folder that holds "res/". */
export function packFolder(url: string): string {
  return url.startsWith('http') ? url.slice(0, Math.max(0, url.indexOf('res/'))) : '';
}
