import { type ComponentRecord, hierarchySteps, type Node3D, nodeSteps } from '../../scene3d';

/** A library for collisions in the plane. The game has none of its own: a page that wants one puts it there as `B`. */
interface PlaneLibrary {
  start(context: unknown, ready: () => void, config: object, components: true): void;
  /** It brings components for the nodes of files. */
  hasComponents: boolean;
}

/** Components in space and what they are in the plane; null has no counterpart. */
const PLANE_TYPES: Record<string, string | null> = {
  PhysicsCollider: 'B2StaticCollider',
  Rigidbody3D: 'B2Body',
  CharacterController: null,
  FixedConstraint: 'B2FixedConstraint',
};
const JOINT = 'ConfigurableConstraint';
const PLANE_JOINT = 'B2Joint';
const MOTIONS = ['xMotion', 'yMotion', 'zMotion'];

/** The record of the same component in the plane; null for one that does not exist there. */
export function inPlane(record: ComponentRecord): ComponentRecord | null {
  if (record.type === JOINT) {
    // Only a joint that locks every way has a counterpart.
    const isLocked = MOTIONS.every((name) => !(record as unknown as Record<string, number>)[name]);
    return isLocked ? { ...record, type: PLANE_JOINT } : null;
  }
  const type = PLANE_TYPES[record.type];
  if (type === undefined) return record;
  return type === null ? null : { ...record, type };
}

export function planeLibrary(): PlaneLibrary | null {
  return (globalThis as { B?: PlaneLibrary }).B ?? null;
}

/** Until the library has components of its own, the first shape of a fixed collider is kept on its node. */
type Shaped = Node3D & { PhysicsCollider?: object };

/** From now on the nodes of files get their components for the plane, once `isReady` says that there are any. */
export function buildInPlane(isReady: () => boolean): void {
  const { addComponent } = hierarchySteps;
  const { copy } = nodeSteps;
  nodeSteps.copy = (from: Shaped, to: Shaped) => {
    copy(from, to);
    if (from.PhysicsCollider) to.PhysicsCollider = structuredClone(from.PhysicsCollider);
  };
  hierarchySteps.addComponent = (record, node, file) => {
    const shapes = (record as { shapes?: object[] }).shapes;
    if (isReady()) {
      const other = inPlane(record);
      if (other) addComponent(other, node, file);
    } else if (record.type === 'PhysicsCollider') {
      if (shapes?.length) (node as Shaped).PhysicsCollider = shapes[0];
    } else addComponent(record, node, file);
  };
}
