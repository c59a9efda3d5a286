import type { FileContext } from '../files/build-hierarchy';
import type { MeshProps, NodeProps } from '../files/hierarchy-file';
import { Node3D } from '../tree/node';
import { MeshRenderer } from './components/mesh-renderer';
import { SkinnedRenderer } from './components/skinned-renderer';
import { PlainMaterial } from './materials/kinds';
import type { Material } from './materials/material';
import type { Mesh } from './mesh';

let plainMaterial: Material | null = null;
/** Replaces materials that failed to load. */
const plain = () => (plainMaterial ??= PlainMaterial.of('Lit'));

/** Node type for meshes in hierarchy files. Adds a renderer with the mesh and the materials from the file. */
export class MeshNode extends Node3D {
  protected readonly rendererClass: new () => MeshRenderer = MeshRenderer;

  override readProps(props: NodeProps & Partial<MeshProps>, file: FileContext): void {
    super.readProps(props, file);
    const renderer = this.addComponent(this.rendererClass);
    renderer.mesh = file.resource(props.mesh) as Mesh | null;
    const materials = (props.materials ?? []).map((path) => file.resource(path) as Material | null);
    renderer.sharedMaterials = materials.map((material) => material ?? plain());
    renderer.enabled = props.enableRender ?? true;
    renderer.castShadow = props.castShadow ?? false;
    renderer.receiveShadows = props.receiveShadows ?? false;
  }
}

export class SkinnedMeshNode extends MeshNode {
  protected override readonly rendererClass = SkinnedRenderer;
}
