import { removeFrom } from '../../engine';
import type { FileContext } from '../files/build-hierarchy';
import type { NodeProps } from '../files/hierarchy-file';
import type { Component, ComponentClass } from './component';
import type { InitialTransform } from './initial-transform';
import { nodeSteps } from './node-steps';
import type { Scene3D } from './scene';
import { Transform } from './transform';

let lastId = 0;

/** Node of the 3D tree. It is active if its own flag and those of all its ancestors are on, in a running scene. */
export class Node3D {
  /** Positive, and never used for another node. */
  readonly id = ++lastId;
  name = '';
  /** Number of the node's collision layer; has no effect on drawing. */
  layer = 0;
  tag = '';
  readonly transform = new Transform(this);
  readonly children: Node3D[] = [];
  readonly components: Component[] = [];
  /** Transform from the node's file; undefined for nodes created in code. */
  _TIV?: InitialTransform;

  private above: Node3D | null = null;
  private switchedOn = true;
  private reached = false;
  private gone = false;

  get parent(): Node3D | null {
    return this.above;
  }
  get destroyed(): boolean {
    return this.gone;
  }
  /** True if this node and all its ancestors are switched on, in a running scene. */
  get activeInScene(): boolean {
    return this.reached;
  }
  get scene(): Scene3D | null {
    return this.above?.scene ?? null;
  }
  /** The node's own switch. Setting it runs `onEnable` or `onDisable` of the components in this node and below. */
  get active(): boolean {
    return this.switchedOn;
  }
  set active(on: boolean) {
    this.switchedOn = on;
    this.updateActivation();
  }

  /** Adds a node as the last child. Its local transform stays the same, so its world position may change. */
  addChild(child: Node3D): Node3D {
    return this.addChildAt(child, this.children.length);
  }
  /** Inserts a child. A child from another parent in the same scene stays active, and none of its callbacks run. */
  addChildAt(child: Node3D, index: number): Node3D {
    for (let node: Node3D | null = this; node; node = node.above) {
      if (node === child) throw new Error(`node "${child.name}" cannot go below itself`);
    }
    if (child.scene !== this.scene) child.removeSelf();
    if (child.above) removeFrom(child.above.children, child);
    child.above = this;
    this.children.splice(index, 0, child);
    child.transform.touch();
    child.updateActivation();
    return child;
  }
  getChildAt(index: number): Node3D {
    return this.children[index];
  }
  /** Direct child with exactly this name. */
  getChildByName(name: string): Node3D | null {
    return this.children.find((child) => child.name === name) ?? null;
  }
  removeSelf(): void {
    const parent = this.above;
    if (!parent) return;
    removeFrom(parent.children, this);
    this.above = null;
    this.transform.touch();
    this.updateActivation();
  }

  /** Adds a new component. In an active node, its `onAwake` and `onEnable` run before this returns. */
  addComponent<T extends Component>(type: new () => T): T {
    const component = new type();
    component.owner = this;
    this.components.push(component);
    component.wake();
    return component;
  }
  /** First component of this class or a subclass. */
  getComponent<T extends Component>(type: ComponentClass<T>): T | null {
    for (const component of this.components) if (component instanceof type) return component;
    return null;
  }
  /** Removes a component from the node's list. Called by the component's `destroy`. */
  forget(component: Component): void {
    removeFrom(this.components, component);
  }

  /** Copies this node with its components and descendants. The copy has no parent. */
  clone(): this {
    const root = this.cloneEmpty();
    copyPairs(this, root);
    return root;
  }

  destroy(): void {
    if (this.gone) return;
    this.gone = true;
    this.removeSelf();
    this.updateActivation();
    while (this.children.length > 0) this.children[this.children.length - 1].destroy();
    while (this.components.length > 0) this.components[this.components.length - 1].destroy();
  }

  /** Reads the node's record in a hierarchy file. Missing values keep their defaults. */
  readProps(props: NodeProps, _file: FileContext): void {
    const { localPosition, localRotation, localScale } = this.transform;
    if (props.name !== undefined) this.name = props.name;
    if (props.layer !== undefined) this.layer = props.layer;
    if (props.position) localPosition.fromArray(props.position);
    if (props.rotation) localRotation.fromArray(props.rotation);
    if (props.scale) localScale.fromArray(props.scale);
    this.transform.touch();
    if (props.active !== undefined) this.active = props.active;
  }

  /** Copies this node's own values and components to a clone that already has its children. */
  copyTo(clone: Node3D): void {
    clone.name = this.name;
    clone.layer = this.layer;
    clone.transform.copyLocal(this.transform);
    clone.active = this.switchedOn;
    for (const component of this.components) {
      const copy = clone.addComponent(component.constructor as new () => Component);
      copy.enabled = component.enabled;
      component._cloneTo?.(copy);
    }
  }

  /** If false, this node and its descendants are inactive, whatever their own switches say. */
  protected get reachable(): boolean {
    return this.above?.reached ?? false;
  }

  /**
   * Updates `activeInScene` of this node and its descendants, and runs their components' callbacks. These may change
   * the tree, so the state is checked again after each callback.
   */
  protected updateActivation(): void {
    const on = this.switchedOn && this.reachable && !this.gone;
    if (on === this.reached) return;
    this.reached = on;
    if (on) nodeSteps.activate(this);
    else nodeSteps.deactivate(this);
    const { components, children } = this;
    for (let i = 0; i < components.length && this.reached === on; ) {
      const component = components[i];
      if (on) component.wake();
      else component.rest();
      i = components[i] === component ? i + 1 : 0;
    }
    for (let i = 0; i < children.length && this.reached === on; ) {
      const child = children[i];
      child.updateActivation();
      i = children[i] === child ? i + 1 : 0;
    }
  }

  private cloneEmpty(): this {
    const clone = new (this.constructor as new () => this)();
    for (const child of this.children) clone.addChild(child.cloneEmpty());
    return clone;
  }
}

/** Copies children before their parents, so that components find the nodes below them complete. */
function copyPairs(from: Node3D, to: Node3D): void {
  from.children.forEach((child, i) => {
    copyPairs(child, to.children[i]);
  });
  nodeSteps.copy(from, to);
  to._TIV = from._TIV?.clone();
}
