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

/** Optional values of a node in a content file. What is left out keeps the format's default. */
export interface NodeValues extends Pick<NodeProps, 'active' | 'layer' | 'tag'> {
  at?: Triple;
  /** Rotation in degrees about x, y and z; applied about y first, then x, then z. */
  turn?: Triple;
  /** Rotation as a quaternion; replaces `turn`. */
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

/** Node with a mesh. Paths are relative to the content file; each sub-mesh needs one material. */
export const meshNode = meshMaker('MeshSprite3D');
/** Node with a skinned mesh, whose bones and coordinate system belong to the nearest ancestor with an animator. */
export const skinnedNode = meshMaker('SkinnedMeshSprite3D');

/** Node with a particle emitter. `mesh` is only for emitters that draw meshes. */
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

/** Collider for objects that don't move. */
export function collider(isTrigger: boolean, ...shapes: ShapeRecord[]): ColliderRecord {
  return { type: 'PhysicsCollider', isTrigger, shapes };
}

/** Collider for objects that code moves: no gravity, no bouncing. */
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
