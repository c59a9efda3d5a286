import type { EmitterSettings } from '../particles/emitter-settings';

/** Format number of node tree and scene files (JSON from the content build). Files with another number are refused. */
export const hierarchyFormat = 1;

export interface HierarchyFile {
  format: number;
  root: NodeRecord;
}

/** A node in a hierarchy file. A missing `components` or `child` list counts as empty. */
export interface NodeRecord {
  type: NodeType;
  props?: NodeProps &
    Partial<MeshProps & ParticleProps & TrailProps & LineProps & CameraProps & LightProps & SceneProps>;
  /** Components in the order in which they are added. Types without a registered class are skipped. */
  components?: ComponentRecord[];
  child?: NodeRecord[];
  /** Id, unique in the file. Only nodes that components refer to need one. */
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

/** Defaults: active, layer 0, no tag, at the origin, no rotation, scale 1. */
export interface NodeProps {
  name?: string;
  active?: boolean;
  isStatic?: boolean;
  layer?: number;
  tag?: string;
  position?: Triple;
  /** Quaternion: x, y, z, w. */
  rotation?: Quadruple;
  scale?: Triple;
}

export interface MeshProps {
  /** Path of the mesh file, relative to the hierarchy file like the material paths. */
  mesh: string;
  /** Material paths, one for each sub-mesh in order. */
  materials: string[];
  /** Whether the mesh is drawn. Default true; `receiveShadows` and `castShadow` default to false. */
  enableRender: boolean;
  receiveShadows: boolean;
  castShadow: boolean;
}

export interface ParticleProps {
  emitter: EmitterSettings;
  /** Path of the material, relative to the hierarchy file. */
  material: string;
}

export interface TrailProps {
  trail: TrailSettings;
  /** Path of the material, relative to the hierarchy file. */
  material: string;
}

interface TrailSettings {
  /** Seconds until a point of the trail disappears. */
  time?: number;
  minVertexDistance?: number;
  width?: number;
  /** Colours along the trail, evenly spaced from the newest point to the oldest. */
  colors?: Quadruple[];
}

export interface LineProps {
  points: Triple[];
  color: Triple;
  /** True if the points are in world space, false for the node's local space. */
  inWorld: boolean;
}

export interface CameraProps {
  near: number;
  far: number;
  /** Vertical field of view in degrees. */
  fieldOfView: number;
  orthographic: boolean;
  /** Height of the visible area if the camera is orthographic, in scene units. */
  orthographicVerticalSize: number;
  /** Background: 0 `clearColor`, 1 the sky, 2 what has already been drawn (only the depth buffer is cleared). */
  clearFlag: number;
  clearColor: Quadruple;
  /** Part of the canvas to draw into: x and y of its top left corner, width, height, as fractions of the canvas. */
  viewport: Quadruple;
  /** Allows colours above 1, if the device supports them. */
  enableHDR: boolean;
}

export interface LightProps {
  color: Triple;
  intensity: number;
}

/** Properties of a scene, the root node of a scene file. */
export interface SceneProps {
  ambientColor: Triple;
  /** Path of the sky's material, relative to the scene file. */
  sky: string;
  /** Height of the ground on which animated figures cast their shadows; if it is missing, they have none. */
  ground: number;
  plm: LayerTable;
}

/** Collision layers: their numbers (`li`), their names in the same order (`ln`), and which of them collide (`lm`). */
export interface LayerTable {
  li: number[];
  ln: string[];
  /**
   * One character for each pair of layers, "1" if they collide. Each layer in turn lists its pairs with the last layer,
   * the one before that, and so on down to itself.
   */
  lm: string;
}

export interface ComponentRecord {
  type: string;
  enabled?: boolean;
}

/** Record of a "PhysicsCollider" or "Rigidbody3D" component. */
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
