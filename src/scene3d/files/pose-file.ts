import { decodeContainer, encodeContainer } from './binary-container';
import { toHalf } from './half-float';

/** Numbers of one bone in the arrays of a pose source: turn (x, y, z, w), then place (x, y, z). */
const BONE_STRIDE = 7;

/** The poses of one skeleton, every bone in the space of the model (not of its parent). */
export interface PoseSource {
  name: string;
  bones: string[];
  /** The pose in which the mesh was built: `BONE_STRIDE` numbers a bone. */
  rest: ArrayLike<number>;
  clips: ClipSource[];
}

export interface ClipSource {
  name: string;
  loop: boolean;
  /** Seconds from the first to the last frame; a looping clip's last frame equals its first. */
  length: number;
  /** Frame after frame, bone after bone; frames are evenly spaced and blended in between (15 a second do). */
  frames: ArrayLike<number>;
}

export interface PoseClip {
  name: string;
  loop: boolean;
  length: number;
  /** Row of the first frame in the texture. */
  row: number;
  frames: number;
}

/**
 * The pose texture: a row a frame, two texels a bone. The first is the turn away from the rest pose, the second the
 * bone's place. Row 0 holds the places of the rest pose, so a vertex is `turn * (vertex - rest place) + place`.
 */
export interface PoseData {
  name: string;
  bones: string[];
  clips: PoseClip[];
  /** Texels in a row: two a bone. */
  width: number;
  height: number;
  /** Four 16-bit floats a texel. */
  texels: Uint16Array;
}

type PoseFacts = Pick<PoseData, 'name' | 'bones' | 'clips'>;

export function encodePoses(source: PoseSource): Uint8Array {
  const rowLength = source.bones.length * BONE_STRIDE;
  if (source.rest.length !== rowLength) throw new Error(`Poses "${source.name}": the rest pose misses bones`);
  let row = 1;
  const clips = source.clips.map((clip): PoseClip => {
    const frames = clip.frames.length / rowLength;
    if (!Number.isInteger(frames) || frames < 1)
      throw new Error(`Poses "${source.name}": clip "${clip.name}" is torn`);
    row += frames;
    return { name: clip.name, loop: clip.loop, length: clip.length, row: row - frames, frames };
  });
  const rows = new Uint16Array(row * rowLength);
  writeRow(rows, 0, source.rest, 0, source.rest);
  source.clips.forEach((clip, index) => {
    for (let frame = 0; frame < clips[index].frames; frame++) {
      writeRow(rows, clips[index].row + frame, clip.frames, frame * rowLength, source.rest);
    }
  });
  const facts: PoseFacts = { name: source.name, bones: source.bones, clips };
  return encodeContainer({ kind: 'poses', facts, arrays: { rows } });
}

export function decodePoses(bytes: ArrayBuffer | Uint8Array): PoseData {
  const { facts, arrays } = decodeContainer<PoseFacts>(bytes, 'poses');
  const rows = arrays.rows as Uint16Array;
  const height = rows.length / (facts.bones.length * BONE_STRIDE);
  return { ...facts, width: facts.bones.length * 2, height, texels: fillTexels(rows) };
}

/** Two texels have room for one number more than a bone needs: files leave it out. */
function fillTexels(rows: Uint16Array): Uint16Array {
  const texels = new Uint16Array((rows.length / BONE_STRIDE) * 8);
  for (let from = 0, to = 0; from < rows.length; to++) if (to % 8 !== 7) texels[to] = rows[from++];
  return texels;
}

function writeRow(
  rows: Uint16Array,
  row: number,
  pose: ArrayLike<number>,
  start: number,
  rest: ArrayLike<number>,
): void {
  const bones = rest.length / BONE_STRIDE;
  for (let bone = 0; bone < bones; bone++) {
    const from = start + bone * BONE_STRIDE;
    const to = (row * bones + bone) * BONE_STRIDE;
    const turn = turnFromRest(pose, from, rest, bone * BONE_STRIDE);
    for (let k = 0; k < 4; k++) rows[to + k] = toHalf(turn[k]);
    for (let k = 0; k < 3; k++) rows[to + 4 + k] = toHalf(pose[from + 4 + k]);
  }
}

/** pose * inverse(rest), both of length 1. */
function turnFromRest(pose: ArrayLike<number>, p: number, rest: ArrayLike<number>, r: number): number[] {
  const [x, y, z, w] = [pose[p], pose[p + 1], pose[p + 2], pose[p + 3]];
  const [rx, ry, rz, rw] = [-rest[r], -rest[r + 1], -rest[r + 2], rest[r + 3]];
  return [
    w * rx + x * rw + y * rz - z * ry,
    w * ry - x * rz + y * rw + z * rx,
    w * rz + x * ry - y * rx + z * rw,
    w * rw - x * rx - y * ry - z * rz,
  ];
}
