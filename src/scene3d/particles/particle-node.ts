import type { FileContext } from '../files/build-hierarchy';
import type { MeshProps, NodeProps, ParticleProps } from '../files/hierarchy-file';
import type { Material } from '../render/materials/material';
import type { Mesh } from '../render/mesh';
import { Node3D } from '../tree/node';
import { ParticleEmitter } from './particle-emitter';

/** Node type for particle effects in hierarchy files. Adds a `ParticleEmitter` with the settings from the file. */
export class ParticleNode extends Node3D {
  override readProps(props: NodeProps & Partial<ParticleProps & MeshProps>, file: FileContext): void {
    super.readProps(props, file);
    if (!props.emitter) return;
    const emitter = this.addComponent(ParticleEmitter);
    emitter.settings = props.emitter;
    emitter.material = file.resource(props.material) as Material | null;
    emitter.mesh = file.resource(props.mesh) as Mesh | null;
  }
}
