import * as W from '../../framework';
import { type Material, MeshRenderer, type Node3D } from '../../scene3d';

/**
 * Shows a number or an operation on a centred row of planes, each with the material of one digit or sign. `step` is the
 * distance between neighbours: the row runs towards -x, or towards +x if `step` is negative.
 */
export function showSigns(
  planes: readonly Node3D[],
  materials: readonly (number | undefined)[],
  step: number,
): void {
  planes.forEach((plane, i) => {
    plane.active = i < materials.length;
    if (!plane.active) return;
    plane.transform.localPositionX = ((materials.length - 1) / 2 - i) * step;
    const id = materials[i];
    // If a material is missing, the plane keeps its previous digit or sign.
    const material = id ? W.Mem.getMat<Material>({ id }) : null;
    const renderer = plane.getComponent(MeshRenderer);
    if (material && renderer) renderer.sharedMaterial = material;
  });
}
