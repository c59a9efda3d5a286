import './files/makers';

export { buildHierarchy, type FileContext, hierarchySteps } from './files/build-hierarchy';
export * from './files/hierarchy-file';
export type {
  BuiltInKind,
  MaterialFile,
  RenderStateValues,
  SkyFile,
  TextureEntry,
} from './files/material-file';
export { decodeMesh, encodeMesh, type MeshData, type MeshSource } from './files/mesh-file';
export { nodeTypes } from './files/node-types';
export {
  type ClipSource,
  decodePoses,
  encodePoses,
  type PoseData,
  type PoseSource,
} from './files/pose-file';
export { resourceKeeper } from './files/resource-keeper';
export {
  decipherShaderText,
  encodeShaderText,
  readShaderRecords,
  SHADER_TEXT_FILE,
  shaderParts,
} from './files/shader-text';
export { LineNode } from './lines/line-node';
export type * from './particles/emitter-settings';
export { ParticleEmitter } from './particles/particle-emitter';
export { depthOnly } from './render/batches/depth-only';
export { variantsOf } from './render/batches/pass-set';
export { Animator, type AnimatorState } from './render/components/animator';
export { MeshRenderer } from './render/components/mesh-renderer';
export { SkinnedRenderer } from './render/components/skinned-renderer';
export { PictureGrab } from './render/grabbed-picture';
export { createMaterial, materialClasses, materialSteps } from './render/materials/create-material';
export { fillKind, PlainMaterial } from './render/materials/kinds';
export { Material } from './render/materials/material';
export { Mesh } from './render/mesh';
export { PictureTarget } from './render/picture-target';
export { PoseSet } from './render/pose-set';
export { addInclude, hasInclude } from './render/shaders/includes';
export type { LookValue } from './render/shaders/look-slots';
export { BODY_END, HEAD_END } from './render/shaders/programs/surface-programs';
export {
  type AttributeMap,
  type PassState,
  type PipelineMode,
  Shader,
  type StateMap,
  SubShader,
  type UniformMap,
} from './render/shaders/shader';
export { SpaceRenderer } from './render/space-renderer';
export { InstanceBlock } from './render/sprites/instance-block';
export { SpriteLayer } from './render/sprites/sprite-layer';
export { SPRITE_SIZE, SpriteStore } from './render/sprites/sprite-store';
export { createCubeTexture, createTexture, type Texture, white } from './render/textures';
export { View } from './render/view';
export { TrailNode } from './trails/trail-node';
export { TrailRenderer } from './trails/trail-renderer';
export { applyMatrix } from './tree/affine';
export { Camera, ClearFlag } from './tree/camera';
export { Component } from './tree/component';
export { DirectionalLight } from './tree/directional-light';
export { InitialTransform } from './tree/initial-transform';
export { Node3D } from './tree/node';
export { nodeCount, nodeSteps } from './tree/node-steps';
export { Scene3D } from './tree/scene';
export { Transform } from './tree/transform';
