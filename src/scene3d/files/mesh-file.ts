import { decodeContainer, encodeContainer, type PackedArray } from './binary-container';
import { boxAround, fourBytesARow, type MeshBox, packPlaces, unpackPlaces } from './mesh-packing';

/** What a builder of shapes hands over: plain numbers, one entry a vertex (or three, or two). */
export interface MeshSource {
  name: string;
  /** x, y, z. */
  positions: ArrayLike<number>;
  /** x, y, z, length 1. */
  normals: ArrayLike<number>;
  /** u, v, counted from the bottom-left of the picture. */
  uvs?: ArrayLike<number>;
  /** The same on a second picture, that of baked light. */
  uvs1?: ArrayLike<number>;
  /** Red, green, blue, alpha, 0 to 1. */
  colors?: ArrayLike<number>;
  /** Triangles, counter-clockwise seen from outside, sub-mesh after sub-mesh. */
  indices: ArrayLike<number>;
  /** Number of indices of each sub-mesh, in the order of the material slots; one sub-mesh when left out. */
  subMeshes?: number[];
  /** Bones that move the vertices, by the names of the pose file. */
  bones?: string[];
  /** Two bones a vertex, as positions in `bones`; the second may repeat the first. */
  boneIndices?: ArrayLike<number>;
  /** Share of the vertex's second bone, 0 to 1; 0 everywhere when left out. */
  secondWeights?: ArrayLike<number>;
}

export interface SubMesh {
  start: number;
  count: number;
}

/** A mesh as it goes to the graphics chip. */
export interface MeshData extends MeshBox {
  name: string;
  vertexCount: number;
  subMeshes: SubMesh[];
  bones: string[];
  positions: Float32Array;
  /** Four bytes a vertex, -127 to 127, the last one 0. */
  normals: Int8Array;
  /** Whole numbers stand for 0 to 1, where the mesh needs no other places. */
  uvs: Float32Array | Uint16Array | null;
  /** On the picture of baked light; few meshes have them. */
  uvs1?: Float32Array | Uint16Array;
  /** Four bytes a vertex. */
  colors: Uint8Array | null;
  /** Four bytes a vertex: first bone, second bone, weight of the second (0 to 255), 0. */
  skin: Uint8Array | null;
  indices: Uint16Array | Uint32Array;
  /** Each two indices are a line, in place of three for a triangle. */
  lines?: boolean;
}

type MeshFacts = Pick<MeshData, 'name' | 'subMeshes' | 'min' | 'max' | 'bones'>;

export function encodeMesh(source: MeshSource): Uint8Array {
  const vertexCount = source.positions.length / 3;
  const box = boxAround(source.positions);
  const arrays: Record<string, PackedArray> = {
    positions: packPlaces(source.positions, box),
    normals: Int8Array.from(source.normals, (value) => Math.round(value * 127)),
    indices: vertexCount > 65535 ? Uint32Array.from(source.indices) : Uint16Array.from(source.indices),
  };
  if (source.uvs) arrays.uvs = packUvs(source.uvs);
  if (source.uvs1) arrays.uvs1 = packUvs(source.uvs1);
  if (source.colors) arrays.colors = Uint8Array.from(source.colors, (value) => Math.round(value * 255));
  if (source.boneIndices) arrays.skin = packSkin(source.boneIndices, source.secondWeights, vertexCount);
  checkSource(source, vertexCount);
  const facts: MeshFacts = {
    name: source.name,
    subMeshes: subMeshRanges(source.subMeshes ?? [source.indices.length]),
    ...box,
    bones: source.bones ?? [],
  };
  return encodeContainer({ kind: 'mesh', facts, arrays });
}

export function decodeMesh(bytes: ArrayBuffer | Uint8Array): MeshData {
  const { facts, arrays } = decodeContainer<MeshFacts>(bytes, 'mesh');
  return {
    ...facts,
    vertexCount: arrays.positions.length / 3,
    positions: unpackPlaces(arrays.positions as Uint16Array, facts),
    normals: fourBytesARow(arrays.normals as Int8Array),
    uvs: (arrays.uvs as MeshData['uvs']) ?? null,
    uvs1: arrays.uvs1 as MeshData['uvs1'],
    colors: (arrays.colors as Uint8Array) ?? null,
    skin: arrays.skin ? fourBytesARow(arrays.skin as Uint8Array) : null,
    indices: arrays.indices as Uint16Array | Uint32Array,
  };
}

/** A builder's slip shows in the build, not as a torn model in the game. */
function checkSource(source: MeshSource, vertexCount: number): void {
  const fail = (what: string) => {
    throw new Error(`Mesh "${source.name}": ${what}`);
  };
  if (source.normals.length !== vertexCount * 3) fail('one normal a vertex is needed');
  for (const uvs of [source.uvs, source.uvs1])
    if (uvs && uvs.length !== vertexCount * 2) fail('one uv pair a vertex is needed');
  if (source.boneIndices && source.boneIndices.length !== vertexCount * 2)
    fail('two bones a vertex are needed');
  const total = source.subMeshes?.reduce((sum, count) => sum + count, 0);
  if (total !== undefined && total !== source.indices.length) fail('the sub-meshes do not cover the indices');
  for (let i = 0; i < source.indices.length; i++) {
    if (!(source.indices[i] < vertexCount)) fail(`index ${source.indices[i]} has no vertex`);
  }
}

function packUvs(uvs: ArrayLike<number>): Float32Array | Uint16Array {
  const places = Float32Array.from(uvs);
  const steps = places.map((value) => Math.round(value * 65535));
  return steps.every((step) => step >= 0 && step <= 65535) ? Uint16Array.from(steps) : places;
}

function subMeshRanges(counts: number[]): SubMesh[] {
  let start = 0;
  return counts.map((count) => {
    start += count;
    return { start: start - count, count };
  });
}

function packSkin(
  bones: ArrayLike<number>,
  weights: ArrayLike<number> | undefined,
  count: number,
): Uint8Array {
  const packed = new Uint8Array(count * 3);
  for (let i = 0; i < count; i++) {
    packed[i * 3] = bones[i * 2];
    packed[i * 3 + 1] = bones[i * 2 + 1];
    packed[i * 3 + 2] = Math.round((weights?.[i] ?? 0) * 255);
  }
  return packed;
}
