import { beforeAll, expect, test } from 'vitest';
import { resolveRelative } from '../engine';
import * as W from '../framework';
import {
  buildHierarchy,
  createMaterial,
  decodeMesh,
  type HierarchyFile,
  Material,
  type MaterialFile,
  Mesh,
  type Node3D,
  type NodeRecord,
  ParticleEmitter,
} from '../scene3d';
import * as effects from './effects';
import type { ContentOutput } from './kit/content-group';
import * as materials from './materials';
import { resourceFile } from './materials/paths';
import { PICTURES } from './pictures';
import { SKY_LOOKS } from './pictures/skies/looks';
import { PICTURES as LATER_PICTURES } from './pictures-later';
import { RESOURCE_FILES, resourcePath } from './registry';
import { pictureFiles } from './runner/pictures';
import * as scenes from './scenes';

const range = (first: number, last: number) => Array.from({ length: last - first + 1 }, (_, i) => first + i);
const DIGITS = [...range(5000, 5013), ...range(5400, 5411), ...range(5500, 5523)];
const idsOf = (kind: RegExp) => RESOURCE_FILES.filter(([, , file]) => kind.test(file)).map(([id]) => id);
const MATERIALS = idsOf(/\.lmat$/);
const EFFECTS = idsOf(/^effects\//);
const SCENES = { 30000: 3, 40000: 2, 60000: 4 };

const files = new Map<string, unknown>();
const pictures = new Set<string>();

beforeAll(async () => {
  const output: ContentOutput = {
    write: (path, content) => void files.set(path, content),
    json: (path, value) => void files.set(path, JSON.parse(JSON.stringify(value))),
  };
  for (const { group } of [materials, effects, scenes]) await group.build(output);
  for (const [place] of [...PICTURES, ...LATER_PICTURES]) pictures.add(resourceFile(place, 'pictures'));
  for await (const [path] of pictureFiles()) pictures.add(path);
  for (const place of Object.keys(SKY_LOOKS)) pictures.add(resourceFile(`runner/skies/${place}`, '', '.ltc'));
});

const beside = (file: string, path: string) =>
  resolveRelative(file.slice(0, file.lastIndexOf('/') + 1) + path);

function materialAt(path: string): Material {
  const file = files.get(path) as MaterialFile;
  expect(file, path).toBeDefined();
  expect(path.endsWith(`/${file.name}.lmat`), path).toBe(true);
  for (const { path: picture } of file.textures ?? [])
    expect(pictures.has(beside(path, picture)), `${path} shows ${picture}`).toBe(true);
  return createMaterial(file, []);
}

/** Builds the node tree of a file. Fails if a mesh or material that it uses is missing. */
function treeAt(path: string): Node3D {
  return buildHierarchy((files.get(path) as HierarchyFile).root, (name) => {
    if (!name) return null;
    const found = beside(path, name);
    return found.endsWith('.mesh') ? new Mesh(decodeMesh(files.get(found) as Uint8Array)) : materialAt(found);
  });
}

test('every material loads with its pictures; no two files differ by case only', () => {
  const paths = [...files.keys()].filter((path) => path.endsWith('.lmat'));
  for (const path of paths) expect(materialAt(path)).toBeInstanceOf(Material);
  expect(new Set(paths.map((path) => path.toLowerCase())).size).toBe(paths.length);
  for (const id of MATERIALS) expect(paths, `${id}`).toContain(resourcePath(id));
});

test('materials have the render queue and blending of their kind', () => {
  for (const id of DIGITS) {
    const { state, values } = materialAt(resourcePath(id));
    expect(state).toMatchObject({ renderQueue: 2450, alphaTest: true, blend: 0, depthWrite: true, cull: 2 });
    expect(values.getNumber('alphaTestValue')).toBe(0.5);
  }
  const all = [...files.keys()].filter((path) => path.endsWith('.lmat')).map(materialAt);
  const named = (list: Material[]) => list.map(({ name }) => name).sort();
  const particles = all.filter(({ shaderName }) => shaderName === 'PARTICLESHURIKEN');
  expect(
    named(particles.filter((each) => each.hasDefine('ADDTIVEFOG') && each.state.blendDst === 1)),
  ).toEqual(['effect_Circle', 'effect_Circle2', 'effect_Circle3', 'effect_line']);
  const blended = all.filter((each) => each.state.renderQueue === 3000 && !particles.includes(each));
  expect(named(blended)).toEqual(['DoorMat', 'M_map5', 'Weapon_L1_1', 'end_place', 'water1']);
  expect(blended.every(({ state }) => state.blend === 1 && !state.depthWrite)).toBe(true);
});

test.each(EFFECTS)('effect %i is a small tree of emitters, and loops only if it should', (id) => {
  const path = resourcePath(id);
  const root = treeAt(path);
  expect(path.endsWith(`/${root.name}.lh`)).toBe(true);
  expect(root.children.length).toBeLessThan(5);
  const loops = /attack[0-3]$|lookat/.test(path.replace('closeattack', '').replace('.lh', ''));
  for (const node of [root, ...root.children]) {
    expect(node.name).toMatch(/^effect_/);
    const { settings, material } = node.getComponent(ParticleEmitter)!;
    expect(material?.shaderName).toBe('PARTICLESHURIKEN');
    expect(settings.looping ?? true).toBe(loops);
    expect(Boolean(settings.bursts)).toBe(!loops);
  }
});

test.each(Object.entries(SCENES))('scene %s has its cameras, light and collision layers', (id, shots) => {
  const path = resourcePath(Number(id));
  const { root } = files.get(path) as HierarchyFile;
  const child = (name: string) => root.child!.find(({ props }) => props?.name === name) as NodeRecord;
  expect(child('Main Camera')).toMatchObject({ type: 'Camera', components: [{ type: 'CiBr' }] });
  expect(child('Directional Light')).toMatchObject({ type: 'DirectionLight', props: { intensity: 0.6 } });
  const cameras = child('CM').child!;
  expect(cameras.map(({ props }) => props!.name)).toEqual(range(1, shots).map((n) => `CM vcam${n}`));
  for (const { components, child: [holder] = [] } of cameras) {
    expect(components![0].type).toBe('CiVC');
    expect(holder.components![0].type).toBe('CiPi');
  }
  expect(Boolean(root.props!.sky && materialAt(beside(path, root.props!.sky)))).toBe(id !== '60000');

  const scene = new W.Scene3D();
  scene.parsePlm(root.props!.plm!);
  expect(scene.phy_g).toMatchObject({ 0: 1, 6: 32, 20: 524288 });
  expect(scene.phy_m).toEqual({
    ...{ 0: 0, 1: 0, 2: 0, 4: 0, 5: 0, 6: 2176, 7: 133760, 8: 525152, 9: 395392, 10: 192, 11: 32768 },
    ...{ 12: 532832, 13: 16384, 14: 67584, 15: 4096, 16: 66560, 17: 40960, 18: 320, 19: 256, 20: 2176 },
  });
});
