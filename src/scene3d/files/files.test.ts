import { describe, expect, it } from 'vitest';
import { fromHalf, toHalf } from './half-float';
import { decodeMesh, encodeMesh, type MeshSource } from './mesh-file';
import { decodePoses, encodePoses } from './pose-file';

const triangle: MeshSource = {
  name: 'flag',
  positions: [0, 0, 0, 2, 0, 0, 0, 3, 0],
  normals: [0, 0, 1, 0, 0, 1, 0, 0, -1],
  uvs: [0, 0, 1, 0, 0, 1],
  indices: [0, 1, 2, 0, 2, 1],
  subMeshes: [3, 3],
  bones: ['root', 'tip'],
  boneIndices: [0, 0, 0, 1, 1, 1],
  secondWeights: [0, 0.5, 0],
};

describe('mesh files', () => {
  it('decode to what was encoded, also from the middle of a larger buffer', () => {
    const bytes = encodeMesh(triangle);
    const shifted = new Uint8Array(bytes.length + 3);
    shifted.set(bytes, 3);
    for (const source of [bytes, bytes.buffer as ArrayBuffer, shifted.subarray(3)]) {
      const mesh = decodeMesh(source);
      expect([...mesh.positions]).toEqual(triangle.positions);
      expect([...mesh.normals]).toEqual([0, 0, 127, 0, 0, 0, 127, 0, 0, 0, -127, 0]);
      expect([...mesh.skin!]).toEqual([0, 0, 0, 0, 0, 1, 128, 0, 1, 1, 0, 0]);
      expect(mesh.subMeshes).toEqual([
        { start: 0, count: 3 },
        { start: 3, count: 3 },
      ]);
      expect([mesh.min, mesh.max]).toEqual([
        [0, 0, 0],
        [2, 3, 0],
      ]);
      expect(mesh.colors).toBeNull();
    }
  });

  it('reject broken input when they are encoded and decoded', () => {
    expect(() => encodeMesh({ ...triangle, indices: [0, 1, 3, 0, 2, 1] })).toThrow('index 3 has no vertex');
    expect(() => encodeMesh({ ...triangle, subMeshes: [3] })).toThrow('do not cover');
    const bytes = encodeMesh(triangle);
    expect(() => decodeMesh(bytes.slice(0, bytes.length - 8))).toThrow('cut short');
    expect(() => decodeMesh(bytes.slice(0, 20))).toThrow('cut short');
    expect(() => decodeMesh(new Uint8Array(40))).toThrow('Not a mesh file');
    expect(() => decodePoses(bytes)).toThrow('Expected a poses file');
  });
});

describe('pose files', () => {
  it('store positions unchanged, and rotations relative to the rest pose', () => {
    const half = Math.SQRT1_2;
    const rest = [0, half, 0, half, 1, 2, 3];
    const turned = [0, 1, 0, 0, 4, 5, 6];
    const poses = decodePoses(
      encodePoses({
        name: 'pole',
        bones: ['root'],
        rest,
        clips: [
          { name: 'idle', loop: true, length: 1, frames: rest },
          { name: 'spin', loop: false, length: 0.5, frames: [...rest, ...turned] },
        ],
      }),
    );
    expect(poses.clips.map((clip) => [clip.name, clip.row, clip.frames])).toEqual([
      ['idle', 1, 1],
      ['spin', 2, 2],
    ]);
    expect([poses.width, poses.height]).toEqual([2, 4]);
    const row = (index: number) => [...poses.texels.subarray(index * 8, index * 8 + 7)].map(fromHalf);
    expect(row(0)).toEqual([0, 0, 0, 1, 1, 2, 3]);
    // The bone is turned by 180° about y in the last frame, by 90° in the rest pose. The file stores the difference.
    [0, half, 0, half, 4, 5, 6].forEach((value, k) => {
      expect(row(3)[k]).toBeCloseTo(value, 3);
    });
  });

  it('round to the nearest 16-bit float', () => {
    for (const value of [0, 1, -2.5, 65504, 2 ** -24, 2 ** -14, 0.333251953125])
      expect(fromHalf(toHalf(value))).toBe(value);
    expect(fromHalf(toHalf(0.99999))).toBe(1);
    expect(fromHalf(toHalf(1e9))).toBe(65504);
  });
});
