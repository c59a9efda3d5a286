import { CharacterController, type Collider, RigidBody, type Shape, StaticCollider } from '../../collision';
import type { Component, Node3D } from '../../scene3d';

type Class<T extends Component> = new () => T;

interface ColliderSettings {
  /** Makes the collider a trigger. */
  t?: boolean;
  /** Uses a rigid body instead of a static collider: kinematic (`k`) or dynamic (`d`). */
  k?: boolean;
  d?: boolean;
  /** Uses a character controller instead of a static collider. */
  c?: boolean;
  /** Adds a new collider, even if the node has one. */
  n?: boolean;
  s?: Shape;
  /** Collision group (`g`) and collision mask (`m`), as bits. */
  g?: number;
  m?: number;
}

/** Adds, removes, switches and configures components of 3D nodes. */
export class ComponentTools {
  /** Returns the node's component of this class; adds one if it is missing. `replace` always creates a new one. */
  static auto<T extends Component>(node: Node3D, type: Class<T>, replace = false): T {
    const found = node.getComponent(type);
    if (found && !replace) return found;
    found?.destroy();
    return node.addComponent(type);
  }

  /** Destroys the node's components; with `keep`, not its colliders, animators, mesh renderers and emitters. */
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

  /** All components of the class on a node and its descendants, parents first. */
  static CompsInTree<T extends Component>(node: Node3D, type: abstract new () => T): T[] {
    const own = node.components.filter((component): component is T => component instanceof type);
    return [...own, ...node.children.flatMap((child) => ComponentTools.CompsInTree(child, type))];
  }

  /** Configures the node's collider, or a new one if `n` is set. False if there is no collider of the wanted kind. */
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

  /** Replaces the node's static collider by a character controller with the collision group `g` and mask `m`. */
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
