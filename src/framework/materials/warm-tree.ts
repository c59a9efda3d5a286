import { type Material, type Mesh, MeshRenderer, type Node3D, ParticleEmitter } from '../../scene3d';
import { StepRunner } from '../frame/step-runner';
import { ComponentTools } from '../nodes/component-tools';
import { spaceRenderer } from '../scenes/space-picture';

const PRIORITY = 1;

/** Compiles the shaders for everything that a node and its descendants draw, spread over frames. */
export function warmTree(node: Node3D, callback: () => void): void {
  const drawn: [Material, Mesh][] = [];
  for (const { mesh, sharedMaterials } of ComponentTools.CompsInTree(node, MeshRenderer)) {
    if (mesh) for (const material of sharedMaterials) drawn.push([material, mesh]);
  }
  for (const { mesh, material } of ComponentTools.CompsInTree(node, ParticleEmitter)) {
    if (mesh && material) drawn.push([material, mesh]);
  }
  const steps = drawn.map(([material, mesh]) =>
    StepRunner.c(
      (next) => {
        spaceRenderer.compileFor(material, mesh);
        next();
      },
      [],
      null,
      PRIORITY,
    ),
  );
  StepRunner.fse(steps).exe(callback);
}
