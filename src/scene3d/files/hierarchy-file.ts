import type { EmitterSettings } from '../particles/emitter-settings';

/**
 * Files of node trees and scenes (JSON), made by the content build. `format` is the first field; a file of another
 * format is refused.
 */
export const hierarchyFormat = 1;

export interface HierarchyFile {
  format: number;
  root: NodeRecord;
}

/** What is left out is empty. */
export interface NodeRecord {
  type: NodeType;
  props?: NodeProps &
    Partial<MeshProps & ParticleProps & TrailProps & LineProps & CameraProps & LightProps & SceneProps>;
  /** In the order in which they are added. A type that nobody registered is skipped. */
  components?: ComponentRecord[];
  child?: NodeRecord[];
  /** Unique in the file; for nodes that components refer to. */
  instanceID?: number;
}

export type NodeType =
  | 'Scene3D'
  | 'Sprite3D'
  | 'MeshSprite3D'
  | 'SkinnedMeshSprite3D'
  | 'SimpleSkinnedMeshSprite3D'
  | 'ShuriKenParticle3D'
  | 'Camera'
  | 'DirectionLight'
  | 'PointLight'
  | 'SpotLight'
  | 'TrailSprite3D'
  | 'LineSprite3D';

/** Left out: active, layer 0, no tag, at the origin, not turned, scale 1. */
export interface NodeProps {
  name?: string;
  active?: boolean;
  isStatic?: boolean;
  layer?: number;
  tag?: string;
  position?: Triple;
  /** x, y, z, w */
  rotation?: Quadruple;
  scale?: Triple;
}

export interface MeshProps {
  /** Paths relative to the file. */
  mesh: string;
  /** In the order of the sub-meshes. */
  materials: string[];
  /** On when left out; the shadow switches are off then. */
  enableRender: boolean;
  receiveShadows: boolean;
  castShadow: boolean;
}

export interface ParticleProps {
  emitter: EmitterSettings;
  /** Path relative to the file. */
  material: string;
}

export interface TrailProps {
  trail: TrailSettings;
  /** Path relative to the file. */
  material: string;
}

interface TrailSettings {
  /** Seconds that a point lives. */
  time?: number;
  minVertexDistance?: number;
  width?: number;
  /** From the newest point to the oldest, in equal steps. */
  colors?: Quadruple[];
}

export interface LineProps {
  points: Triple[];
  color: Triple;
  /** The points stand in the world, not around the node. */
  inWorld: boolean;
}

export interface CameraProps {
  near: number;
  far: number;
  /** Vertical, degrees. */
  fieldOfView: number;
  orthographic: boolean;
  /** Full height of the view. */
  orthographicVerticalSize: number;
  /** 0 the clear colour, 1 the sky, 2 nothing but depth. */
  clearFlag: number;
  clearColor: Quadruple;
  /** x, y from the top left, width and height, in fractions of the picture. */
  viewport: Quadruple;
  /** Colours beyond 1, where the device can. */
  enableHDR: boolean;
}

export interface LightProps {
  color: Triple;
  intensity: number;
}

/** Values of the root of a scene file. */
export interface SceneProps {
  ambientColor: Triple;
  /** Path of the sky's material, relative to the file. */
  sky: string;
  /** Height of the ground; figures have shadows where there is one. */
  ground: number;
  plm: LayerTable;
}

/** Collision layers: numbers, names by position, and which of them meet. */
export interface LayerTable {
  li: number[];
  ln: string[];
  /** Row by row "0" and "1": each layer against the last one back to itself. */
  lm: string;
}

export interface ComponentRecord {
  type: string;
  enabled?: boolean;
}

/** "PhysicsCollider" and "Rigidbody3D". */
export interface ColliderRecord extends ComponentRecord {
  isTrigger?: boolean;
  isKinematic?: boolean;
  shapes: ShapeRecord[];
}

export type ShapeRecord =
  | { type: 'BoxColliderShape'; center?: Triple; size?: Triple }
  | { type: 'SphereColliderShape'; center?: Triple; radius?: number };

export type Triple = [number, number, number];
export type Quadruple = [number, number, number, number];
