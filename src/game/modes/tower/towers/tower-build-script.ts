import * as W from '../../../../framework';
import { type Material, MeshRenderer, type Node3D } from '../../../../scene3d';

/** Materials of the player's side; the enemies' follow each. */
const ROOF = 5601;
const FLAG = 5603;

/** The top of a tower: its colours tell whose it is. */
export class TowerBuildScript extends W.BaseScript3D {
  /** 0 the player's, any other number an enemy's. */
  refreshBuild(side: number): void {
    const [roof, flag] = this.owner.children;
    wear(roof.children[0], side === 0 ? ROOF : ROOF + 1);
    wear(flag.children[0], side === 0 ? FLAG : FLAG + 1);
  }
}

/** Puts a material of the pools on a mesh. */
export function wear(mesh: Node3D, id: number): void {
  const renderer = mesh.getComponent(MeshRenderer);
  const material = W.Mem.getMat<Material>({ id });
  if (renderer && material) renderer.sharedMaterial = material;
}
