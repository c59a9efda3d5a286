declare module 'lz4js' {
  /** Decompresses a complete LZ4 frame. `compress` returns such a frame. */
  export function decompress(frame: Uint8Array): Uint8Array;
  export function compress(content: Uint8Array): Uint8Array;
}
