import { decompress } from 'lz4js';

/** Decompresses data that the build has compressed. */
export class Unpacking {
  /** Decompresses a complete LZ4 frame, to bytes or to text. */
  static u(packed: Uint8Array, asText: true): string;
  static u(packed: Uint8Array, asText?: false): Uint8Array;
  static u(packed: Uint8Array, asText = false): Uint8Array | string {
    const bytes = decompress(packed);
    return asText ? new TextDecoder().decode(bytes) : bytes;
  }
}
