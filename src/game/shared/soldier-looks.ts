import { Vec4 } from '../../engine';
import * as W from '../../framework';
import { MeshRenderer, type Node3D } from '../../scene3d';

const RED = new Vec4(1, 0, 0, 0);

const bodyOf = (model: Node3D): MeshRenderer | null =>
  W.TR3.Find(model, 'player', true)?.getComponent(MeshRenderer) ?? null;

/** The material that shows a soldier's side, as this one figure wears it. */
const sideMaterial = (model: Node3D) => (bodyOf(model)?.material ?? null) as W.ToonLite1 | null;

/** From the feet to the top of the hat, at the size in which soldiers are made. */
export const figureHeight = (model: Node3D): number => bodyOf(model)?.mesh?.data.max[1] ?? 0;

export function changePlayerMat(model: Node3D): void {
  const material = sideMaterial(model);
  if (material) material._IsUseNormalMap = false;
}

/** Power of a rim that leaves the colours within it alone; a stronger one dyes them, too. */
const RIM_ONLY = 0.4;

/** Enemies have a red rim. */
export function changeEnemyMat(model: Node3D, power = 0.8): void {
  const material = sideMaterial(model);
  if (!material) return;
  material._RimColor = RED;
  material._RimPower = power;
  material._RimOffset = 0.2;
  material._IsUseNormalMap = true;
}

/** Who meets the hero alone keeps his own colours within the rim. Only the hero's double has to be red all over. */
export function changeRivalMat(model: Node3D, heroModel: number): void {
  changeEnemyMat(model, (model as W.Pooled).mem_rid === heroModel ? undefined : RIM_ONLY);
}

/** From where the rim covers a figure: all of it, or what turns away from the viewer, so that its form stays. */
const WHOLE = -0.4;
export const EDGES = 0.1;

/** Lights the figure up. */
export function lightUp(model: Node3D, color: Vec4, from = WHOLE): void {
  const material = sideMaterial(model);
  if (!material) return;
  material._RimColor = color;
  material._RimPower = 1;
  material._RimOffset = from;
  material._IsUseNormalMap = true;
}
