import { beforeAll, describe, expect, it } from 'vitest';
import { RigidBody } from '../../collision';
import { resolveRelative, Vec3 } from '../../engine';
import {
  Animator,
  buildHierarchy,
  decodeMesh,
  decodePoses,
  type HierarchyFile,
  Material,
  type MaterialFile,
  Mesh,
  type Node3D,
  type PoseData,
  PoseSet,
  SkinnedRenderer,
} from '../../scene3d';
import type { ContentOutput } from '../kit/content-group';
import { resourcePath } from '../registry';
import { group as later } from '../soldiers-later';
import { soldiers } from '../tables/soldiers';
import { group } from '.';
import { toonMaterial } from './look/toon-materials';
import { SOLDIER_MODELS } from './models';
import { writeSoldier } from './write-soldier';

const files = new Map<string, Uint8Array | string>();

beforeAll(async () => {
  const output: ContentOutput = {
    write: (path, content) => void files.set(path, content),
    json: (path, value) => void files.set(path, JSON.stringify(value)),
  };
  await group.build(output);
  await later.build(output);
});

const json = <T>(path: string): T => JSON.parse(files.get(path) as string);

/** Builds a soldier as the game does, and checks that all files it refers to exist. */
function load(path: string): Node3D {
  const beside = (from: string, name: string) =>
    resolveRelative(from.slice(0, from.lastIndexOf('/') + 1) + name);
  return buildHierarchy(json<HierarchyFile>(path).root, (name) => {
    if (!name) return null;
    const found = beside(path, name);
    const content = files.get(found);
    expect(content, found).toBeDefined();
    if (found.endsWith('.mesh')) return new Mesh(decodeMesh(content as Uint8Array));
    if (found.endsWith('.poses')) return new PoseSet(decodePoses(content as Uint8Array));
    const file = json<MaterialFile>(found);
    for (const texture of file.textures ?? [])
      expect(files.has(beside(found, texture.path)), texture.path).toBe(true);
    const material = new Material();
    material.name = file.name;
    return material;
  });
}

const below = (node: Node3D): Node3D[] => [node, ...node.children.flatMap(below)];

const ids = SOLDIER_MODELS.map(({ id }) => id);
/** Row of a model in the soldier table. The bosses have none and use the row of merge level 14. */
const rowOf = (id: number) => soldiers().find(({ rid }) => rid === (id % 1000 === 15 ? id - 1 : id))!;

describe.each(ids)('soldier %i', (id) => {
  let figure: Node3D;
  let model: Node3D;
  let poses: PoseData;
  beforeAll(() => {
    figure = load(resourcePath(id));
    model = figure.getChildAt(0);
    poses = model.getComponent(Animator)!.poses!.data;
  });

  it('has the nodes that the game searches for', () => {
    expect(figure.name.startsWith(id < 2000 ? 'Player' : 'PlayerRange_')).toBe(true);
    expect(figure.name.includes('PlayerRange')).toBe(id > 2000);
    expect(figure.children.length).toBe(1);
    expect(model.children.map(({ name }) => name)).toEqual(['Bip001', 'player']);
    const names = below(figure).map(({ name }) => name);
    expect(names.find((name) => name.includes('player'))).toBe('player');
    expect(names.filter((name) => name.startsWith('Bip001'))).toHaveLength(21);
    expect(names.some((name) => name === 'shadow' || name.includes('chest'))).toBe(false);
  });

  it('fills its collision box and has a material for each sub-mesh', () => {
    const [width, height] = SOLDIER_MODELS.find((row) => row.id === id)!.box;
    const body = figure.getComponent(RigidBody)!;
    expect([body.isKinematic, body.isTrigger]).toEqual([true, false]);
    const renderer = model.getChildAt(1).getComponent(SkinnedRenderer)!;
    const { min, max } = renderer.mesh!.data;
    expect(renderer.sharedMaterials.length).toBe(renderer.mesh!.subMeshes.length);
    expect(Math.abs(min[1])).toBeLessThan(0.05);
    expect(max[1] / height).toBeGreaterThan(0.9);
    expect(max[1] / height).toBeLessThan(1.2);
    expect(max[0] - min[0]).toBeGreaterThan(width);
    expect(max[0] - min[0]).toBeLessThan(1.6);
    const hasShadows = model.name === 'PlayerRange_13';
    expect(renderer).toMatchObject({ castShadow: hasShadows, receiveShadows: hasShadows });
  });

  it('has every state that the game uses, with a clip of the right length', () => {
    const { states } = model.getComponent(Animator)!;
    const clip = (state: string) => {
      const named = states.find(({ name }) => name === state);
      return poses.clips.find(({ name }) => name === named?.clip)!;
    };
    const all = ['attack', 'dead', 'down', 'hit', 'idle', 'idle2', 'run', 'up', 'walk', 'win'];
    for (const state of id === 1011 ? all : [...all, 'skill']) expect(clip(state), state).toBeDefined();
    for (const state of ['idle', 'win']) expect(clip(state).loop, state).toBe(true);
    expect(clip('dead')).toMatchObject({ loop: false });
    expect(clip('dead').length).toBeLessThanOrEqual(1);
    expect(clip('win').length).toBeGreaterThanOrEqual(1.5);
    if (id > 2000) return;
    for (const state of ['idle2', 'run']) expect(clip(state).loop, state).toBe(true);
    const longest = { hit: 0.57, up: 1.5, down: 0.4 };
    for (const [state, length] of Object.entries(longest))
      expect(clip(state).length, state).toBeLessThanOrEqual(length);
  });

  it('moves its weapon at the time of the hit or the shot', () => {
    const ready = rowOf(id).ready_time as number;
    if (id > 2000) {
      const [before, after] = [ready - 100, ready + 100].map((time) => handAt(poses, 'skill', time));
      expect(Vec3.distance(before, after)).toBeGreaterThan(0.05);
      return;
    }
    // Depending on the game mode, a melee hit counts after 400 ms or after `ready` ms. The weapon has to be at the
    // target at both times.
    const rest = handAt(poses, 'idle', 0).z;
    for (const time of [400, ready]) expect(handAt(poses, 'attack', time).z - rest).toBeGreaterThan(0.25);
  });
});

it.each([
  ['Player_5', { _BaseColor: 'clamp', _Matcap: '', _RoughnessMap: 'clamp', _NormalMap: 'clamp' }],
  ['Player_1_Gold', { _BaseColor: 'clamp', _Matcap: '', _RoughnessMap: '' }],
  ['Player_11', { _BaseColor: '10', _Matcap: '', _NormalMap: '10' }],
  ['PlayerRange_Boss', { _BaseColor: '10', _Matcap: '', _RoughnessMap: '' }],
  ['Player_12', { _BaseColor: '', _Matcap: '', _NormalMap: '' }],
])('the textures of %s have the right sampler settings', (name, expected) => {
  const { textures = [] } = toonMaterial(name, name, (sphere) => sphere);
  const sampling = textures.map(({ name, wrap = '', anisotropy = '' }) => [name, `${wrap}${anisotropy}`]);
  expect(Object.fromEntries(sampling)).toEqual(expected);
});

it('a soldier who uses the mesh of another also gets the mesh of his weapon', async () => {
  const golden = SOLDIER_MODELS.find(({ name }) => name === 'Player3')!;
  const made: string[] = [];
  const json = (_path: string, value: unknown) => void made.push(JSON.stringify(value));
  await writeSoldier({ ...golden, like: 'Player1' }, { write: () => {}, json });
  expect(made.at(-1)).toContain('Player1-weapon.mesh');
});

/** Position of the weapon hand at a time in ms. */
function handAt(poses: PoseData, clip: string, time: number): Vec3 {
  const { row, frames, length } = poses.clips.find(({ name }) => name === clip)!;
  const frame = row + Math.round((time / 1000 / length) * (frames - 1));
  const at = (frame * poses.bones.length + poses.bones.indexOf('Bip001 L Hand')) * 8 + 4;
  const [x, y, z] = Array.from(poses.texels.subarray(at, at + 3), halfToNumber);
  return new Vec3(x, y, z);
}

function halfToNumber(half: number): number {
  const exponent = (half >> 10) & 31;
  const fraction = (half & 1023) / 1024;
  const size = exponent === 0 ? fraction * 2 ** -14 : (1 + fraction) * 2 ** (exponent - 15);
  return half & 0x8000 ? -size : size;
}
