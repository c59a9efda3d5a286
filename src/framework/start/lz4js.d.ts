declare module 'lz4js' {
  /** Both take and give whole frames. */
  export function decompress(frame: Uint8Array): Uint8Array;
  export function compress(content: Uint8Array): Uint8Array;
}
