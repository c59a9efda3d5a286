import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Component } from './component';
import { Node3D } from './node';
import { Scene3D } from './scene';

let log: string[] = [];
beforeEach(() => {
  log = [];
});

class Spy extends Component {
  override onAwake() {
    log.push(`awake ${this.owner.name}`);
  }
  override onEnable() {
    log.push(`enable ${this.owner.name}`);
  }
  override onStart() {
    log.push(`start ${this.owner.name}`);
  }
  override onUpdate() {
    log.push(`update ${this.owner.name}`);
  }
  override onLateUpdate() {
    log.push(`late ${this.owner.name}`);
  }
  override onDisable() {
    log.push(`disable ${this.owner.name}`);
  }
  override onDestroy() {
    log.push(`destroy ${this.owner.name}`);
  }
}

function node(name: string, parent?: Node3D): Node3D {
  const made = new Node3D();
  made.name = name;
  parent?.addChild(made);
  return made;
}
function taken(): string {
  return log.splice(0).join(', ');
}

describe('activation', () => {
  it('calls `onAwake` once and `onEnable` each time, inside the call that activates the node', () => {
    const scene = new Scene3D();
    const top = node('top');
    const low = node('low', top);
    low.addComponent(Spy);
    expect(taken()).toBe('');
    scene.addChild(top);
    expect(taken()).toBe('awake low, enable low');
    top.active = false;
    expect(taken()).toBe('disable low');
    low.active = false;
    top.active = true;
    expect(taken()).toBe('');
    low.active = true;
    expect(taken()).toBe('enable low');
    top.removeSelf();
    expect(taken()).toBe('disable low');
    expect([low.active, low.activeInScene, low.scene]).toEqual([true, false, null]);
  });

  it('keeps a node active that moves within its scene, but not one that moves to another scene', () => {
    const scene = new Scene3D();
    const spied = node('a', node('left', scene));
    spied.addComponent(Spy);
    taken();
    node('right', scene).addChild(spied);
    expect(taken()).toBe('');
    new Scene3D().addChild(spied);
    expect(taken()).toBe('disable a, enable a');
  });

  it('keeps a component disabled when its node is activated again', () => {
    const holder = node('a', new Scene3D());
    const spy = holder.addComponent(Spy);
    spy.enabled = false;
    holder.active = false;
    holder.active = true;
    expect(taken()).toBe('awake a, enable a, disable a');
    spy.enabled = true;
    expect(taken()).toBe('enable a');
  });

  it('keeps all nodes inactive until their scene runs', () => {
    const scene = new Scene3D();
    scene.running = false;
    node('a', scene).addComponent(Spy);
    expect(taken()).toBe('');
    scene.running = true;
    expect(taken()).toBe('awake a, enable a');
  });

  it('survives callbacks that change the tree', () => {
    const scene = new Scene3D();
    const top = node('top');
    class Leaves extends Component {
      override onEnable() {
        this.owner.removeSelf();
      }
    }
    node('leaver', top).addComponent(Leaves);
    node('next', top).addComponent(Spy);
    scene.addChild(top);
    expect(taken()).toBe('awake next, enable next');

    class SwitchesOff extends Component {
      override onEnable() {
        top.active = false;
      }
    }
    node('switch', top).addComponent(SwitchesOff);
    expect(taken()).toBe('disable next');
    expect(top.children.some((child) => child.activeInScene)).toBe(false);
  });
});

describe('life of a component', () => {
  it('starts before its first update and runs late updates after all updates', () => {
    const scene = new Scene3D();
    for (const name of ['a', 'b']) node(name, scene).addComponent(Spy);
    taken();
    scene.runScripts();
    scene.runLateScripts();
    expect(taken()).toBe('start a, update a, start b, update b, late a, late b');
  });

  it('is removed from its node at once when destroyed, before its callbacks run', () => {
    const holder = node('a', new Scene3D());
    const first = holder.addComponent(Spy);
    const second = holder.addComponent(Spy);
    taken();
    first.destroy();
    first.destroy();
    expect(taken()).toBe('disable a, destroy a');
    expect(holder.getComponent(Spy)).toBe(second);
    holder.destroy();
    expect(taken()).toBe('disable a, destroy a');
    expect([holder.destroyed, holder.parent]).toEqual([true, null]);
  });

  it('may add, remove and destroy others during a pass', () => {
    const scene = new Scene3D();
    class Removes extends Component {
      override onUpdate() {
        this.owner.removeSelf();
        scene.getChildByName('victim')?.destroy();
        node('late', scene).addComponent(Spy);
      }
    }
    node('before', scene).addComponent(Spy);
    node('remover', scene).addComponent(Removes);
    node('victim', scene).addComponent(Spy);
    node('after', scene).addComponent(Spy);
    taken();
    scene.runScripts();
    expect(taken()).toBe(
      'start before, update before, disable victim, destroy victim, awake late, enable late, start after, update after',
    );
    scene.runScripts();
    expect(taken()).toBe('update before, update after, start late, update late');
  });
});

it('goes on with the other behaviours when one fails', () => {
  const errors = vi.spyOn(globalThis, 'queueMicrotask').mockImplementation(() => {});
  const scene = new Scene3D();
  class Fails extends Component {
    override onUpdate() {
      throw new Error('faulty');
    }
  }
  node('faulty', scene).addComponent(Fails);
  node('b', scene).addComponent(Spy);
  taken();
  scene.runScripts();
  expect(taken()).toBe('start b, update b');
  expect(errors).toHaveBeenCalledOnce();
  errors.mockRestore();
});

it('clones a tree with its components, but without its parent', () => {
  class Keeper extends Component {
    value = 0;
    override _cloneTo(other: Keeper) {
      other.value = this.value;
      // The clone's children are already complete here.
      log.push(`below: ${other.owner.children.map((child) => child.name)}`);
    }
  }
  const scene = new Scene3D();
  const root = node('root', scene);
  root.transform.localPositionX = 5;
  node('low', root).active = false;
  const keeper = root.addComponent(Keeper);
  keeper.value = 7;
  keeper.enabled = false;
  const clone = root.clone();
  expect(taken()).toBe('below: low');
  expect([clone.parent, clone.name, clone.transform.localPositionX]).toEqual([null, 'root', 5]);
  expect([clone.getComponent(Keeper)?.value, clone.getComponent(Keeper)?.enabled]).toEqual([7, false]);
  expect(clone.children[0].active).toBe(false);
  expect(clone.id).not.toBe(root.id);
});
