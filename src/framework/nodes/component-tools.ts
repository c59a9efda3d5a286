import { CharacterController, type Collider, RigidBody, type Shape, StaticCollider } from '../../collision';
import type { Component, Node3D } from '../../scene3d';

type Class<T extends Component> = new () => T;

interface ColliderSettings {
  /** Trigger. */
  t?: boolean;
  /** Kinematic, dynamic: either makes it a body that moves. */
  k?: boolean;
  d?: boolean;
  /** A character's. */
  c?: boolean;
  /** Adds one, whatever the node has already. */
  n?: boolean;
  s?: Shape;
  /** Own bits, and those that it meets. */
  g?: number;
  m?: number;
}

/** Everything that game code does with the components of a node. */
export class ComponentTools {
  /** The node's component of the class, made when it has none; `replace` makes a fresh one in any case. */
  static auto<T extends Component>(node: Node3D, type: Class<T>, replace = false): T {
    const found = node.getComponent(type);
    if (found && !replace) return found;
    found?.destroy();
    return node.addComponent(type);
  }

  /** Strips the node of its behaviours; colliders, bodies, animators and renderers stay unless told otherwise. */
  static destroy(node: Node3D, keep = true): void {
    for (const component of [...node.components]) {
      if (!keep || !ComponentTools.IsKept(component)) component.destroy();
    }
  }
  static IsKept(component: Component): boolean {
    return component.keep;
  }

  static EnableAll(node: Node3D, deep = true): void {
    switchAll(node, true, deep);
  }
  static DisableAll(node: Node3D, deep = true): void {
    switchAll(node, false, deep);
  }

  /** All of the class on the node and below it, a node before its children. */
  static CompsInTree<T extends Component>(node: Node3D, type: abstract new () => T): T[] {
    const own = node.components.filter((component): component is T => component instanceof type);
    return [...own, ...node.children.flatMap((child) => ComponentTools.CompsInTree(child, type))];
  }

  /** Sets the node's collider up, or adds one with `n`; false when there is none. */
  static SetCollider(node: Node3D, settings: ColliderSettings): boolean {
    const moving = settings.k || settings.d ? RigidBody : StaticCollider;
    const type: Class<Collider> = settings.c ? CharacterController : moving;
    const collider = settings.n ? node.addComponent(type) : node.getComponent(type);
    if (!collider) return false;
    collider.isTrigger = settings.t ?? false;
    if (collider instanceof RigidBody) collider.isKinematic = settings.k ?? false;
    if (settings.s) collider.colliderShape = settings.s;
    if (settings.g !== undefined) collider.collisionGroup = settings.g;
    if (settings.m !== undefined) collider.canCollideWith = settings.m;
    return true;
  }

  /** Gives the node a character's collider in place of its fixed one. */
  static ToController(node: Node3D, { g, m }: Pick<ColliderSettings, 'g' | 'm'>): void {
    let controller = node.getComponent(CharacterController);
    const fixed = node.getComponent(StaticCollider);
    if (!controller && fixed) {
      controller = node.addComponent(CharacterController);
      controller.colliderShape = fixed.colliderShape;
      fixed.enabled = false;
    }
    if (!controller) return;
    controller.collisionGroup = g ?? controller.collisionGroup;
    controller.canCollideWith = m ?? controller.canCollideWith;
  }
}

function switchAll(node: Node3D, on: boolean, deep: boolean): void {
  for (const component of [...node.components]) component.enabled = on;
  if (deep) for (const child of [...node.children]) switchAll(child, on, deep);
}
