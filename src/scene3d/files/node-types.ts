import { LineNode } from '../lines/line-node';
import { ParticleNode } from '../particles/particle-node';
import { MeshNode, SkinnedMeshNode } from '../render/nodes';
import { TrailNode } from '../trails/trail-node';
import { Camera } from '../tree/camera';
import { DirectionalLight } from '../tree/directional-light';
import { Node3D } from '../tree/node';
import { Scene3D } from '../tree/scene';
import type { NodeType } from './hierarchy-file';

/** Class for each node type in hierarchy files. The framework replaces some of these classes with its own. */
export const nodeTypes = new Map<NodeType, new () => Node3D>([
  ['Scene3D', Scene3D],
  ['Sprite3D', Node3D],
  ['MeshSprite3D', MeshNode],
  ['SkinnedMeshSprite3D', SkinnedMeshNode],
  ['SimpleSkinnedMeshSprite3D', SkinnedMeshNode],
  ['ShuriKenParticle3D', ParticleNode],
  ['Camera', Camera],
  ['DirectionLight', DirectionalLight],
  ['PointLight', Node3D],
  ['SpotLight', Node3D],
  ['TrailSprite3D', TrailNode],
  ['LineSprite3D', LineNode],
]);
