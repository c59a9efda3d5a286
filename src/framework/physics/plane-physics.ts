import { type ComponentRecord, hierarchySteps, type Node3D, nodeSteps } from '../../scene3d';

/** External library for 2D physics. The game has none of its own; the web page can provide one as the global `B`. */
interface PlaneLibrary {
  start(context: unknown, ready: () => void, config: object, components: true): void;
  /** Whether the library has components for nodes loaded from files. */
  hasComponents: boolean;
}

/** The 2D counterpart of each 3D physics component, by component type; null if there is none. */
const PLANE_TYPES: Record<string, string | null> = {
  PhysicsCollider: 'B2StaticCollider',
  Rigidbody3D: 'B2Body',
  CharacterController: null,
  FixedConstraint: 'B2FixedConstraint',
};
const JOINT = 'ConfigurableConstraint';
const PLANE_JOINT = 'B2Joint';
const MOTIONS = ['xMotion', 'yMotion', 'zMotion'];

/** 2D counterpart of a 3D physics component's record; null if there is none. Other records are returned unchanged. */
export function inPlane(record: ComponentRecord): ComponentRecord | null {
  if (record.type === JOINT) {
    // Only a joint that locks all three axes has a counterpart in the 2D library.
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

/** Node loaded while the 2D library had no components: it has its collider's first shape as a property instead. */
type Shaped = Node3D & { PhysicsCollider?: object };

/** Nodes loaded from now on get 2D physics components instead of 3D ones, if `isReady` returns true. */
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
