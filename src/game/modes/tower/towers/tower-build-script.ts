import { eases, Tween, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import { type Material, MeshRenderer, type Node3D } from '../../../../scene3d';

/** Materials of the player's side; the enemies' follow each. */
const ROOF = 5601;
const FLAG = 5603;

const JUMP = new Vec3(1.12, 0.8, 1);
const JUMPING = 700;

/** The top of a tower: its colours tell whose it is. */
export class TowerBuildScript extends W.BaseScript3D {
  override onEnable(): void {
    // It may have gone back to its pool in a jump.
    this.owner.transform.localScale = Vec3.ONE;
  }

  /** 0 the player's, any other number an enemy's. */
  refreshBuild(side: number): void {
    const [roof, flag] = this.owner.children;
    wear(roof.children[0], side === 0 ? ROOF : ROOF + 1);
    wear(flag.children[0], side === 0 ? FLAG : FLAG + 1);
  }

  /** The player has just taken the tower: the roof jumps. */
  cheer(): void {
    Tween.from(this.owner, { localScale: JUMP }, JUMPING, eases.elasticOut);
  }
}

/** Puts a material of the pools on a mesh. */
export function wear(mesh: Node3D, id: number): void {
  const renderer = mesh.getComponent(MeshRenderer);
  const material = W.Mem.getMat<Material>({ id });
  if (renderer && material) renderer.sharedMaterial = material;
}
