/**
 * Binary container of the content files (meshes, baked poses):
 *
 *   4 bytes   "ARMY"
 *   uint32    length of the head in bytes, a multiple of 4
 *   head      JSON, padded with spaces: { kind, facts, arrays: { name: [type, byte offset, length] } }
 *   arrays    little-endian, each aligned to 4 bytes; offsets count from the end of the head
 */
export type PackedArray = Int8Array | Uint8Array | Uint16Array | Uint32Array | Float32Array;

const ARRAY_TYPES = {
  i8: Int8Array,
  u8: Uint8Array,
  u16: Uint16Array,
  u32: Uint32Array,
  f32: Float32Array,
} as const;
type ArrayType = keyof typeof ARRAY_TYPES;

export interface Container<Facts> {
  kind: string;
  facts: Facts;
  arrays: Record<string, PackedArray>;
}

interface Head<Facts> {
  kind: string;
  facts: Facts;
  arrays: Record<string, [ArrayType, number, number]>;
}

const MAGIC = 0x594d5241;
const PREFIX = 8;
const align = (bytes: number) => (bytes + 3) & ~3;

export function encodeContainer<Facts>({ kind, facts, arrays }: Container<Facts>): Uint8Array {
  const head: Head<Facts> = { kind, facts, arrays: {} };
  let size = 0;
  for (const [name, array] of Object.entries(arrays)) {
    head.arrays[name] = [typeOf(array), size, array.length];
    size += align(array.byteLength);
  }
  const text = new TextEncoder().encode(JSON.stringify(head));
  const headSize = align(text.length);
  const bytes = new Uint8Array(PREFIX + headSize + size);
  const view = new DataView(bytes.buffer);
  view.setUint32(0, MAGIC, true);
  view.setUint32(4, headSize, true);
  bytes.fill(32, PREFIX, PREFIX + headSize);
  bytes.set(text, PREFIX);
  for (const [name, array] of Object.entries(arrays)) {
    const start = PREFIX + headSize + head.arrays[name][1];
    bytes.set(new Uint8Array(array.buffer, array.byteOffset, array.byteLength), start);
  }
  return bytes;
}

export function isContainer(source: ArrayBuffer): boolean {
  return source.byteLength > PREFIX && new DataView(source).getUint32(0, true) === MAGIC;
}

/** Reads the kind of content from the head of a container: "mesh" or "poses". */
export function kindOf(source: ArrayBuffer): string {
  const size = new DataView(source).getUint32(4, true);
  return JSON.parse(new TextDecoder().decode(new Uint8Array(source, PREFIX, size))).kind;
}

/** Decodes a container. The arrays are views into `source`, or into a copy if `source` isn't aligned to 4 bytes. */
export function decodeContainer<Facts>(source: ArrayBuffer | Uint8Array, kind: string): Container<Facts> {
  const bytes = alignedBytes(source);
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  if (bytes.length < PREFIX || view.getUint32(0, true) !== MAGIC) throw new Error(`Not a ${kind} file`);
  const start = PREFIX + view.getUint32(4, true);
  if (start > bytes.length) throw new Error(`The ${kind} file is cut short`);
  const head: Head<Facts> = JSON.parse(new TextDecoder().decode(bytes.subarray(PREFIX, start)));
  if (head.kind !== kind) throw new Error(`Expected a ${kind} file, found "${head.kind}"`);
  const arrays: Record<string, PackedArray> = {};
  for (const [name, [type, offset, length]] of Object.entries(head.arrays)) {
    const ArrayClass = ARRAY_TYPES[type];
    if (start + offset + length * ArrayClass.BYTES_PER_ELEMENT > bytes.length) {
      throw new Error(`The ${kind} file is cut short in "${name}"`);
    }
    arrays[name] = new ArrayClass(bytes.buffer, bytes.byteOffset + start + offset, length);
  }
  return { kind, facts: head.facts, arrays };
}

function alignedBytes(source: ArrayBuffer | Uint8Array): Uint8Array<ArrayBuffer> {
  if (source instanceof ArrayBuffer) return new Uint8Array(source);
  return source.byteOffset % 4 === 0 && source.buffer instanceof ArrayBuffer
    ? new Uint8Array(source.buffer, source.byteOffset, source.byteLength)
    : new Uint8Array(source);
}

function typeOf(array: PackedArray): ArrayType {
  const types = Object.keys(ARRAY_TYPES) as ArrayType[];
  return types.find((type) => array instanceof ARRAY_TYPES[type])!;
}
