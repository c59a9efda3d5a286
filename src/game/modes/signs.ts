import * as W from '../../framework';
import { type Material, MeshRenderer, type Node3D } from '../../scene3d';

/**
 * Writes a number or an operation: one plane for each character, by its material, centred on their parent. `step` is
 * the way from one to the next towards -x; below 0 it goes towards +x. Planes that are not needed are hidden.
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
    // Without a material a plane keeps what it showed.
    const material = id ? W.Mem.getMat<Material>({ id }) : null;
    const renderer = plane.getComponent(MeshRenderer);
    if (material && renderer) renderer.sharedMaterial = material;
  });
}
