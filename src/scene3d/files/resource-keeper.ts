import { Texture } from 'three';
import type { ResourceKeeper } from '../../engine';
import { ParticleEmitter } from '../particles/particle-emitter';
import { Animator } from '../render/components/animator';
import { MeshRenderer } from '../render/components/mesh-renderer';
import { Material } from '../render/materials/material';
import { Mesh } from '../render/mesh';
import { PoseSet } from '../render/pose-set';
import { freeTexture, originalOf } from '../render/textures';
import { Camera } from '../tree/camera';
import type { Component } from '../tree/component';
import { Node3D } from '../tree/node';
import { Scene3D } from '../tree/scene';

type Part = Mesh | PoseSet | Material | null;

/**
 * Lets the loader free meshes, poses, materials and textures that no loaded node tree uses. The trees themselves are
 * never freed: their clones in scenes and pools still use the same resources.
 */
export const resourceKeeper: ResourceKeeper = {
  canDrop: (resource) =>
    resource instanceof Mesh ||
    resource instanceof PoseSet ||
    resource instanceof Material ||
    resource instanceof Texture,

  collect(user, used) {
    if (user instanceof Node3D) collectTree(user, used);
    else if (user instanceof Material) add(user, used);
  },

  free(resource) {
    if (resource instanceof Texture) freeTexture(resource);
    else if (resource instanceof PoseSet) resource.texture.dispose();
  },
};

function collectTree(node: Node3D, used: Set<unknown>): void {
  for (const component of node.components) for (const part of partsOf(component)) add(part, used);
  if (node instanceof Scene3D || node instanceof Camera) add(node.skyMaterial, used);
  for (const child of node.children) collectTree(child, used);
}

function partsOf(component: Component): Part[] {
  if (component instanceof MeshRenderer) return [component.mesh, ...component.sharedMaterials];
  if (component instanceof ParticleEmitter) return [component.mesh, component.material];
  return component instanceof Animator ? [component.poses] : [];
}

function add(part: Part, used: Set<unknown>): void {
  if (part) used.add(part);
  if (part instanceof Material) for (const texture of part.values.textures()) used.add(originalOf(texture));
}
