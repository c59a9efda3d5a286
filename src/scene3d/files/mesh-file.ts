import { decodeContainer, encodeContainer, type PackedArray } from './binary-container';
import { boxAround, fourBytesARow, type MeshBox, packPlaces, unpackPlaces } from './mesh-packing';

/** Input for `encodeMesh`: plain numbers, with one, two or three entries for each vertex. */
export interface MeshSource {
  name: string;
  /** x, y, z. */
  positions: ArrayLike<number>;
  /** x, y, z of a unit vector. */
  normals: ArrayLike<number>;
  /** u, v; 0, 0 is the bottom left corner of the texture. */
  uvs?: ArrayLike<number>;
  /** Second set of u, v, for a texture with baked light. */
  uvs1?: ArrayLike<number>;
  /** Red, green, blue, alpha, 0 to 1. */
  colors?: ArrayLike<number>;
  /** Triangles, one sub-mesh after the other. Seen from outside, their corners run counter-clockwise. */
  indices: ArrayLike<number>;
  /** Number of indices in each sub-mesh, in the order of the material slots. Default: a single sub-mesh. */
  subMeshes?: number[];
  /** Names of the bones that move the vertices, as in the pose file. */
  bones?: string[];
  /** Two bones for each vertex, as indices into `bones`; both may be the same. */
  boneIndices?: ArrayLike<number>;
  /** Weight of each vertex's second bone, 0 to 1; the first bone has the rest. Default 0. */
  secondWeights?: ArrayLike<number>;
}

export interface SubMesh {
  start: number;
  count: number;
}

/** A decoded mesh, ready for upload to the GPU. */
export interface MeshData extends MeshBox {
  name: string;
  vertexCount: number;
  subMeshes: SubMesh[];
  bones: string[];
  positions: Float32Array;
  /** Four bytes for each vertex: x, y, z from -127 to 127, then 0. */
  normals: Int8Array;
  /** Texture coordinates: 16-bit integers, where 65535 stands for 1, or floats if any of them lie outside 0 to 1. */
  uvs: Float32Array | Uint16Array | null;
  /** Second texture coordinates, for a texture with baked light. Most meshes have none. */
  uvs1?: Float32Array | Uint16Array;
  /** Red, green, blue, alpha for each vertex. */
  colors: Uint8Array | null;
  /** Four bytes for each vertex: first bone, second bone, weight of the second (0 to 255), 0. */
  skin: Uint8Array | null;
  indices: Uint16Array | Uint32Array;
  /** True if the indices form lines (two each) instead of triangles. */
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

/** Throws on inconsistent data, so that the content build fails. */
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
