import { decodeContainer, encodeContainer } from './binary-container';
import { toHalf } from './half-float';

/** Numbers for each bone in a `PoseSource`: rotation (x, y, z, w), then position (x, y, z). */
const BONE_STRIDE = 7;

/** Poses of one skeleton. All bones are in model space, not relative to their parents. */
export interface PoseSource {
  name: string;
  bones: string[];
  /** Pose in which the mesh was modelled: `BONE_STRIDE` numbers for each bone. */
  rest: ArrayLike<number>;
  clips: ClipSource[];
}

export interface ClipSource {
  name: string;
  loop: boolean;
  /** Seconds from the first to the last frame. The last frame of a looping clip equals its first. */
  length: number;
  /** Numbers of all bones, frame by frame. Frames are evenly spaced and interpolated, so 15 a second are enough. */
  frames: ArrayLike<number>;
}

export interface PoseClip {
  name: string;
  loop: boolean;
  length: number;
  /** Row of the clip's first frame in the pose texture. */
  row: number;
  frames: number;
}

/**
 * Poses as a texture. Each frame is a row with two texels for each bone: its rotation relative to the rest pose, and
 * its position. Row 0 has the bones' positions in the rest pose.
 *
 * The position of a posed vertex is `rotation * (vertex - rest position) + position`.
 */
export interface PoseData {
  name: string;
  bones: string[];
  clips: PoseClip[];
  /** Texels in a row: two for each bone. */
  width: number;
  height: number;
  /** Four 16-bit floats for each texel. */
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

/** Converts the 7 numbers of each bone in the file to two texels of 4 numbers. The last number is unused. */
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

/** Rotation relative to the rest pose: pose * inverse(rest), for unit quaternions. */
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
