import { decompress } from 'lz4js';

/** Unpacks what the build has compressed. */
export class Unpacking {
  /** The bytes of a whole LZ4 frame, or the text in them. */
  static u(packed: Uint8Array, asText: true): string;
  static u(packed: Uint8Array, asText?: false): Uint8Array;
  static u(packed: Uint8Array, asText = false): Uint8Array | string {
    const bytes = decompress(packed);
    return asText ? new TextDecoder().decode(bytes) : bytes;
  }
}
