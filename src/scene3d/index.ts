export type {
  BuiltInKind,
  MaterialFile,
  RenderStateValues,
  SkyFile,
  TextureEntry,
} from './files/material-file';
export { decodeMesh, encodeMesh, type MeshData, type MeshSource, type SubMesh } from './files/mesh-file';
export {
  BONE_STRIDE,
  type ClipSource,
  decodePoses,
  encodePoses,
  type PoseClip,
  type PoseData,
  type PoseSource,
} from './files/pose-file';
export type * from './particles/emitter-settings';
