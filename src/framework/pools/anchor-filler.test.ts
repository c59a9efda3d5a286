import { beforeEach, expect, test, vi } from 'vitest';
import { Component, Node3D, Scene3D } from '../../scene3d';
import { AnchorFiller as FT } from './anchor-filler';
import { InstancePools } from './instance-pools';

class Behaviour extends Component {}

const node = (name: string, parent: Node3D) => {
  const made = new Node3D();
  made.name = name;
  return parent.addChild(made);
};

let scene: Scene3D;
let level: Node3D;
beforeEach(() => {
  scene = new Scene3D();
  level = node('level', scene);
  node('door a', node('room ab', level));
  node('room abc', level);
});

test('an anchor is the last node of the path that exists', () => {
  const [room, other] = level.children;
  for (const [spec, found] of [
    [{ sn: 'door a' }, room.children[0]],
    [{ sn: 'lost' }, level],
    [{ si: 0, gi: 0 }, room.children[0]],
    [{ si: 0, gn: 'lost' }, room],
    [{ si: 1 }, other],
    [{ gn: 'door a' }, level],
  ] as const) {
    expect(FT.findAnchor({ pa: level, ...spec })).toBe(found);
  }
});

test('without a parent there is no anchor, and the model returns to its pool', () => {
  const model = new Node3D();
  const home = vi.spyOn(InstancePools, 'rec');
  expect([FT.findAnchor({ sn: 'door a' }), FT.matchKeys(null, { keys: [''] })]).toEqual([null, false]);
  expect(FT.putNow({}, { id: 1, make: () => model })).toBeNull();
  expect(home).toHaveBeenCalledWith(model, { self: true, rcom: true });
});

test('children get their models one after another, however late the models are loaded', async () => {
  const asked: [id: number, give: (model: Node3D) => void][] = [];
  vi.spyOn(InstancePools, 'g').mockImplementation(
    ({ id }) => new Promise((resolve) => asked.push([id, resolve as (model: Node3D) => void])),
  );
  const placed: string[] = [];
  const out: Node3D[] = [];
  const note = (model: Node3D) => placed.push(`${model.parent?.name} ${model.name}`);
  const done = vi.fn();
  const keys = ['a', 'b'];
  FT.fillChildren(level, {}, done, keys, [{ id: 1 }, { id: 2 }], Behaviour, null, [note, note], out);
  for (let i = 0; i < 4; i++) {
    await vi.waitFor(() => expect(asked).toHaveLength(1));
    const [id, give] = asked.pop()!;
    const model = new Node3D();
    model.name = String(id);
    give(model);
  }
  await vi.waitFor(() => expect(done).toHaveBeenCalledOnce());
  expect(placed).toEqual(['room ab 1', 'room ab 2', 'room abc 1', 'room abc 2']);
  expect(out.every((model) => model.getComponent(Behaviour))).toBe(true);
});

test('if the anchor is removed while the model loads, the model returns to its pool', async () => {
  const model = new Node3D();
  const home = vi.spyOn(InstancePools, 'rec');
  const heard = vi.fn();
  const make = async () => model;
  FT.A({ pa: level, si: 0 }, { id: 1, make }, null, heard);
  scene.destroy();
  await vi.waitFor(() => expect(heard).toHaveBeenCalledWith(null));
  expect(home).toHaveBeenCalledWith(model, { self: true, rcom: true });
});

test('tasks attach models at once to the nodes whose names match', () => {
  const make = () => new Node3D();
  const tasks = FT.makeFillTasks(level, {}, ['abc'], [{ id: 1, make }]);
  expect(tasks).toHaveLength(1);
  tasks[0].perform();
  expect(level.children.map((room) => room.children.length)).toEqual([1, 1]);
  expect(FT.putNow({ pa: level }, { id: 99 })).toBeNull();
});
