import {
  type ColliderRecord,
  type ComponentRecord,
  type EmitterSettings,
  type HierarchyFile,
  hierarchyFormat,
  type NodeProps,
  type NodeRecord,
  type Quadruple,
  type ShapeRecord,
  type Triple,
} from '../../scene3d';
import type { ContentOutput } from './content-group';
import { turnOf } from './turns';

/** What a node of a content file may say about itself; the rest keeps the defaults of the format. */
export interface NodeValues extends Pick<NodeProps, 'active' | 'layer' | 'tag'> {
  at?: Triple;
  /** Degrees about x, y and z; the node turns about y first, then x, then z. */
  turn?: Triple;
  /** The turn as a quaternion, in place of `turn`. */
  rotation?: Quadruple;
  scale?: number | Triple;
  components?: ComponentRecord[];
}

export function node(name: string, values: NodeValues = {}, child: NodeRecord[] = []): NodeRecord {
  return record('Sprite3D', name, values, child);
}

const meshMaker =
  (type: NodeRecord['type']) =>
  (
    name: string,
    mesh: string,
    materials: string[],
    values: NodeValues = {},
    child: NodeRecord[] = [],
  ): NodeRecord =>
    withProps(record(type, name, values, child), { mesh, materials });

/** Mesh and materials are paths relative to the file; one material for each sub-mesh. */
export const meshNode = meshMaker('MeshSprite3D');
/** A mesh that the bones of the animator above it move; it is built in the space of the animator's node. */
export const skinnedNode = meshMaker('SkinnedMeshSprite3D');

/** `mesh` is for emitters that draw one. */
export function emitterNode(
  name: string,
  emitter: EmitterSettings,
  material: string,
  values: NodeValues & { mesh?: string } = {},
  child: NodeRecord[] = [],
): NodeRecord {
  const props = values.mesh ? { emitter, material, mesh: values.mesh } : { emitter, material };
  return withProps(record('ShuriKenParticle3D', name, values, child), props);
}

export function withProps(target: NodeRecord, props: NonNullable<NodeRecord['props']>): NodeRecord {
  return { ...target, props: { ...target.props, ...props } };
}

export const box = (center: Triple, size: Triple): ShapeRecord => ({
  type: 'BoxColliderShape',
  center,
  size,
});
export const sphere = (center: Triple, radius: number): ShapeRecord => ({
  type: 'SphereColliderShape',
  center,
  radius,
});

/** A collider that stays where its node stands. */
export function collider(isTrigger: boolean, ...shapes: ShapeRecord[]): ColliderRecord {
  return { type: 'PhysicsCollider', isTrigger, shapes };
}

/** The collider of something that moves. Code moves it: nothing falls or bounces. */
export function body(isTrigger: boolean, ...shapes: ShapeRecord[]): ColliderRecord {
  return { type: 'Rigidbody3D', isKinematic: true, isTrigger, shapes };
}

export function writeTree(output: ContentOutput, path: string, root: NodeRecord): void {
  const file: HierarchyFile = { format: hierarchyFormat, root };
  output.json(path, file);
}

function record(
  type: NodeRecord['type'],
  name: string,
  { at, turn, rotation, scale, components, ...plain }: NodeValues,
  child: NodeRecord[],
): NodeRecord {
  const props: NodeProps = { name, ...plain };
  if (at) props.position = at;
  if (rotation ?? turn) props.rotation = rotation ?? turnOf(turn!);
  if (scale !== undefined) props.scale = typeof scale === 'number' ? [scale, scale, scale] : scale;
  const made: NodeRecord = { type, props };
  if (components) made.components = components;
  if (child.length > 0) made.child = child;
  return made;
}
