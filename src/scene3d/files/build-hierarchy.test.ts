import { beforeEach, expect, it, vi } from 'vitest';
import { classes, clock, loader } from '../../engine';
import { MeshRenderer } from '../render/components/mesh-renderer';
import { Component } from '../tree/component';
import type { Scene3D } from '../tree/scene';
import { buildHierarchy, type FileContext } from './build-hierarchy';
import type { ComponentRecord, NodeRecord } from './hierarchy-file';
import { besideFile, loadHierarchy } from './load-hierarchy';
import './makers';

let log: string[] = [];
beforeEach(() => {
  log = [];
});

class Part extends Component {
  override _parse(record: ComponentRecord & { sees?: number }, file: FileContext) {
    const seen = record.sees === undefined ? 'nothing' : file.node(record.sees)?.name;
    const below = this.owner.children.map((child) => `${child.name}:${child.components.length}`);
    log.push(`parse ${this.owner.name} sees ${seen}, below ${below}`);
  }
  override onAwake() {
    log.push(`awake ${this.owner.name}`);
  }
}
classes.register('test.Part', Part);

const record: NodeRecord = {
  type: 'Scene3D',
  props: { name: 'root', ambientColor: [0.7, 0.7, 0.7] },
  components: [{ type: 'test.Part', sees: 3 } as ComponentRecord, { type: 'nobody registered this' }],
  child: [
    {
      type: 'Sprite3D',
      props: { name: 'a' },
      components: [{ type: 'test.Part', sees: 3 } as ComponentRecord],
    },
    { type: 'Sprite3D', props: { name: 'b', active: false, position: [1, 2, 3] }, instanceID: 3 },
  ],
};

it('creates all nodes first, then fills each: its children before its components', () => {
  const scene = buildHierarchy(record) as Scene3D;
  // When the component of node "a" reads its record, it already finds node "b", whose name isn't set yet.
  expect(log).toEqual(['parse a sees , below ', 'parse root sees b, below a:1,b:0']);
  expect(scene.components).toHaveLength(1);
  scene.running = true;
  expect(log.slice(2)).toEqual(['awake root', 'awake a']);
});

it('remembers the transform of the file, in clones too', () => {
  const b = buildHierarchy(record.child![1]);
  b.transform.localPositionX = 50;
  expect(b.clone()._TIV?.localPosition).toMatchObject({ x: 1, y: 2, z: 3 });
  expect(b.clone().transform.localPositionX).toBe(50);
});

it('keeps the shadow switches of a mesh, in clones too', () => {
  const switches = { castShadow: true, receiveShadows: true };
  const node = buildHierarchy({ type: 'SkinnedMeshSprite3D', props: switches });
  for (const { components } of [node, node.clone()]) expect(components[0]).toMatchObject(switches);
  expect(new MeshRenderer()).toMatchObject({ castShadow: false, receiveShadows: false });
});

it('refuses node types that it does not know', () => {
  for (const type of ['Terrain', 'toString']) {
    expect(() => buildHierarchy({ type } as unknown as NodeRecord)).toThrow(
      'Utils3D:unidentified class type in (.lh) file.',
    );
  }
});

it('resolves a path relative to the file that contains it', () => {
  loader.formatter.basePath = 'res/';
  expect(besideFile('res/roles/near/Player6.lh', '../mat/a.lmat')).toBe('roles/mat/a.lmat');
  loader.formatter.basePath = '';
  expect(besideFile('https://host/x/Player6.lh', 'a.lm')).toBe('https://host/x/a.lm');
});

it('passes loaded resources to the nodes of a file', () => {
  const sky = { kind: 'sky' };
  loader.put('scenes/mat/sky.lmat', sky);
  let scene: Scene3D | undefined;
  const file = { format: 1, root: { ...record, props: { sky: 'mat/sky.lmat' } } };
  loadHierarchy(file, 'scenes/home.ls', (root) => {
    scene = root as Scene3D;
  });
  expect(scene?.skyMaterial).toBe(sky);
  expect(() => loadHierarchy({ ...file, format: 2 }, '', () => {})).toThrow('unknown format 2');
});

it('loads the files that `filesOf` returns, for every component of a node', () => {
  const seen: unknown[] = [];
  class Ground extends Component {
    static filesOf = ({ picture }: ComponentRecord & { picture?: string }) => (picture ? [picture] : []);
    override _parse({ picture }: ComponentRecord & { picture?: string }, file: FileContext) {
      seen.push(file.resource(picture));
    }
  }
  classes.register('test.Ground', Ground);
  loader.put('scenes/a.png', 'a');
  loader.put('scenes/b.png', 'b');
  const components = ['a.png', 'b.png'].map((picture) => ({ type: 'test.Ground', picture }));
  loadHierarchy({ format: 1, root: { type: 'Sprite3D', components } }, 'scenes/home.lh', () => {});
  expect(seen).toEqual(['a', 'b']);
});

it('returns null for a damaged file, even if that only shows once its resources are loaded', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const child = [{ type: 'Terrain' }] as unknown as NodeRecord[];
  const files: Record<string, unknown> = {
    'bad.lh': { format: 1, root: { type: 'MeshSprite3D', props: { mesh: 'late.lm' }, child } },
    'late.lm': new ArrayBuffer(0),
  };
  loader.request = (url, _form, answer) => answer(files[url]);
  const done = vi.fn();
  loader.load('bad.lh', done);
  for (let frame = 0; frame < 3; frame++) clock.runTimers();
  expect(done.mock.calls).toEqual([[null]]);
});
