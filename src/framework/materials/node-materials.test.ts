import { afterEach, expect, test, vi } from 'vitest';
import { clock, loader } from '../../engine';
import { type Material, MeshRenderer, Node3D, PlainMaterial, type Texture } from '../../scene3d';
import { spaceRenderer } from '../scenes/space-picture';
import { MaterialTools } from './material-tools';

afterEach(() => vi.restoreAllMocks());

function material(name: string): PlainMaterial {
  const made = PlainMaterial.of('Lit');
  made.name = name;
  return made;
}

const [skin, cloth, steel] = ['skin', 'cloth', 'steel'].map(material);

/** A figure whose body has two materials; the weapon, a child of the body, has one. */
function figure(): { root: Node3D; body: Node3D; weapon: Node3D } {
  const root = new Node3D();
  const add = (parent: Node3D, name: string, ...materials: Material[]) => {
    const node = parent.addChild(new Node3D());
    node.name = name;
    node.addComponent(MeshRenderer).sharedMaterials = materials;
    return node;
  };
  root.addChild(new Node3D());
  const body = add(root, 'body', skin, cloth);
  return { root, body, weapon: add(body, 'weapon', steel) };
}

test('materials read from one figure can be set on another', () => {
  const { root } = figure();
  const records = MaterialTools.gSMats(root, true);
  expect(records).toEqual([
    { tree: [1], smats: [skin, cloth] },
    { tree: [1, 0], smats: [steel] },
  ]);
  expect(MaterialTools.gSMats(root)).toEqual([{ tree: [], smats: null }]);
  const other = figure();
  MaterialTools.sSMat(other.body, [steel]);
  MaterialTools.sSMat(other.weapon, skin);
  MaterialTools.sSMats(other.root, [...records, { tree: [9, 9], smats: [steel] }]);
  expect(MaterialTools.gSMats(other.root, true)).toEqual(records);
});

test('replaces one of several materials in a new list; visits a shared one only once', () => {
  const { root, body, weapon } = figure();
  MaterialTools.sSMat(body, [skin, cloth, steel]);
  const before = MaterialTools._gSM(body);
  MaterialTools.sSMat(body, skin, 1);
  expect(MaterialTools._gSM(body)).toEqual([skin, skin, steel]);
  expect(before).toEqual([skin, cloth, steel]);
  const seen: string[] = [];
  MaterialTools.forEachSMat(root, null, ({ name }) => seen.push(name));
  expect(seen).toEqual(['steel', 'skin']);
  MaterialTools.sSMatByName(root, cloth, ['weapon']);
  expect([MaterialTools.gSMat(weapon), MaterialTools.gSMat(root), MaterialTools.gRen(root)]).toEqual([
    cloth,
    null,
    null,
  ]);
});

test('colours and textures change only the copy of one figure', () => {
  const { body } = figure();
  MaterialTools.setMaterialColor(body, 'cloth', 'albedo', '#ff0000');
  MaterialTools.setMaterialColor(body, 'unheard', 'albedo', '#00ff00');
  const [, own] = MaterialTools._gSM(body)! as PlainMaterial[];
  expect([own.albedoColor.y, cloth.albedoColor.y]).toEqual([0, 1]);

  const texture = steel.values.getTexture('albedoTexture') as Texture;
  const picture = vi.spyOn(loader, 'load').mockImplementation((_url, done) => done(texture));
  const heard = vi.fn();
  MaterialTools.loadMatTex(body, 'cloth', 'n_tex', 'a.png', heard);
  expect(own.values.getTexture('normalTexture')).toBe(texture);
  MaterialTools.loadMatTex(body, 'steel', 'tex', 'a.png', heard);
  picture.mockImplementation((_url, done) => done(null));
  MaterialTools.loadMatTex(body, 'cloth', 'tex', 'lost.png', heard);
  expect(heard.mock.calls).toEqual([[true], [false], [false]]);
});

test('variants from a JSON text are compiled in slices; invalid ones are skipped', () => {
  const compiled: string[] = [];
  let now = 0;
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(clock, 'wallClock').mockImplementation(() => now);
  const later = vi.spyOn(clock, 'once').mockImplementation(() => {});
  vi.spyOn(spaceRenderer, 'compile').mockImplementation((name) => {
    now += 60;
    if (name === 'Lost') throw new Error('unknown');
    compiled.push(name);
  });
  const variant = { subi: 0, passi: 0, defs: [] };
  const done = vi.fn();
  MaterialTools.compileFromJsonSliced(
    JSON.stringify({ Lost: [variant], Lit: [variant, variant] }),
    null,
    done,
  );
  expect([compiled, done.mock.calls.length, later.mock.calls[0][0]]).toEqual([['Lit'], 0, 10]);
  later.mock.calls[0][2]();
  expect([compiled, done.mock.calls.length]).toEqual([['Lit', 'Lit'], 1]);
  for (const text of ['', '{', '{}']) MaterialTools.compileFromJsonSliced(text, null, done);
  expect(done).toHaveBeenCalledTimes(4);
  MaterialTools.compileFromJson(JSON.stringify({ Lit: [variant] }));
  expect(compiled).toHaveLength(3);
});
