import { Vec4 } from '../../engine';
import * as W from '../../framework';
import { MeshRenderer, type Node3D } from '../../scene3d';

const RED = new Vec4(1, 0, 0, 0);

const bodyOf = (model: Node3D): MeshRenderer | null =>
  W.TR3.Find(model, 'player', true)?.getComponent(MeshRenderer) ?? null;

/** This figure's own copy of its body material, whose rim colour shows the soldier's team. */
const sideMaterial = (model: Node3D) => (bodyOf(model)?.material ?? null) as W.ToonLite1 | null;

/** Height from the feet to the top of the hat, at scale 1. */
export const figureHeight = (model: Node3D): number => bodyOf(model)?.mesh?.data.max[1] ?? 0;

export function changePlayerMat(model: Node3D): void {
  const material = sideMaterial(model);
  if (material) material._IsUseNormalMap = false;
}

/** Highest rim power that colours only the rim; a stronger rim tints the rest of the figure, too. */
const RIM_ONLY = 0.4;

/** Gives a figure the red rim of an enemy. */
export function changeEnemyMat(model: Node3D, power = 0.8): void {
  const material = sideMaterial(model);
  if (!material) return;
  material._RimColor = RED;
  material._RimPower = power;
  material._RimOffset = 0.2;
  material._IsUseNormalMap = true;
}

/** Marks the enemy in a duel with the hero: with a red rim, but red all over if he has the same model as the hero. */
export function changeRivalMat(model: Node3D, heroModel: number): void {
  changeEnemyMat(model, (model as W.Pooled).mem_rid === heroModel ? undefined : RIM_ONLY);
}

/** Values for a material's rim offset: `WHOLE` colours the whole figure, `EDGES` only its edges. */
const WHOLE = -0.4;
export const EDGES = 0.1;

/** Lights the figure up in a colour. `from` is the rim offset, `WHOLE` or `EDGES`. */
export function lightUp(model: Node3D, color: Vec4, from = WHOLE): void {
  const material = sideMaterial(model);
  if (!material) return;
  material._RimColor = color;
  material._RimPower = 1;
  material._RimOffset = from;
  material._IsUseNormalMap = true;
}
