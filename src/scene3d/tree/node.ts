import { removeFrom } from '../../engine';
import type { FileContext } from '../files/build-hierarchy';
import type { NodeProps } from '../files/hierarchy-file';
import type { Component, ComponentClass } from './component';
import type { InitialTransform } from './initial-transform';
import { nodeSteps } from './node-steps';
import type { Scene3D } from './scene';
import { Transform } from './transform';

let lastId = 0;

/** Node of the 3D tree. A node is active when its own flag and those of all its ancestors are on, in a live scene. */
export class Node3D {
  /** Positive and unique for the node's life. */
  readonly id = ++lastId;
  name = '';
  /** Index in the layer table; decides collisions only. */
  layer = 0;
  tag = '';
  readonly transform = new Transform(this);
  readonly children: Node3D[] = [];
  readonly components: Component[] = [];
  /** The transform that the node's file gave; none for a node made by code. */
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
  /** Own flag on, all ancestors on, and in a scene. */
  get activeInScene(): boolean {
    return this.reached;
  }
  get scene(): Scene3D | null {
    return this.above?.scene ?? null;
  }
  /** The node's own flag; a write runs the enable and disable hooks below it inside the assignment. */
  get active(): boolean {
    return this.switchedOn;
  }
  set active(on: boolean) {
    this.switchedOn = on;
    this.updateActivation();
  }

  /** Appends last and keeps the child's local transform. */
  addChild(child: Node3D): Node3D {
    return this.addChildAt(child, this.children.length);
  }
  /** A node that only changes its place within a scene stays active meanwhile: no hooks run. */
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
  /** Direct child by exact name. */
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

  /** In an active node awake and enable run before the call returns. */
  addComponent<T extends Component>(type: new () => T): T {
    const component = new type();
    component.owner = this;
    this.components.push(component);
    component.wake();
    return component;
  }
  /** First component of the class or of a class that extends it. */
  getComponent<T extends Component>(type: ComponentClass<T>): T | null {
    for (const component of this.components) if (component instanceof type) return component;
    return null;
  }
  /** Called by a component that is being destroyed. */
  forget(component: Component): void {
    removeFrom(this.components, component);
  }

  /** The whole tree with its components, without a parent. */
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

  /** From the node's record in a hierarchy file; what the record leaves out keeps its default. */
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

  /** What this node itself holds, to a clone that has its children already. */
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

  /** False keeps the node and all below it inactive, whatever its own flag says. */
  protected get reachable(): boolean {
    return this.above?.reached ?? false;
  }

  /** Runs the hooks that the flags ask for, from here down. Hooks may change anything: each step looks again. */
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

/** Children come first, so that a component finds those of the nodes below it. */
function copyPairs(from: Node3D, to: Node3D): void {
  from.children.forEach((child, i) => {
    copyPairs(child, to.children[i]);
  });
  nodeSteps.copy(from, to);
  to._TIV = from._TIV?.clone();
}
