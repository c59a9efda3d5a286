import { eases, Tween, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import { type Material, MeshRenderer, type Node3D } from '../../../../scene3d';

/** Material ids for the player's side; those for the enemies are one higher. */
const ROOF = 5601;
const FLAG = 5603;

const JUMP = new Vec3(1.12, 0.8, 1);
const JUMPING = 700;

/** The roof of a tower, whose colours show who owns it. */
export class TowerBuildScript extends W.BaseScript3D {
  override onEnable(): void {
    // The scale is wrong if the roof has returned to its pool during the animation that `cheer` starts.
    this.owner.transform.localScale = Vec3.ONE;
  }

  /** Colours the roof and its flag: `side` 0 for the player, any other number for the enemies. */
  refreshBuild(side: number): void {
    const [roof, flag] = this.owner.children;
    wear(roof.children[0], side === 0 ? ROOF : ROOF + 1);
    wear(flag.children[0], side === 0 ? FLAG : FLAG + 1);
  }

  /** Lets the roof bounce by its scale. Called when the player has just taken the tower. */
  cheer(): void {
    Tween.from(this.owner, { localScale: JUMP }, JUMPING, eases.elasticOut);
  }
}

/** Gives a mesh the shared material with this resource id. */
export function wear(mesh: Node3D, id: number): void {
  const renderer = mesh.getComponent(MeshRenderer);
  const material = W.Mem.getMat<Material>({ id });
  if (renderer && material) renderer.sharedMaterial = material;
}
