import { Hit, SphereShape } from '../../../../collision';
import type { StagePointerEvent } from '../../../../display';
import { Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import { MyS3D } from '../../../shared/my-s3d';
import { CellScript } from './cell-script';
import { DockScript } from './dock-script';
import { meetsFigure } from './figure-cast';
import { Synthetic } from './synthetic';

const FAR = 200;
/** One looks down on whoever stands at a place from so many times the height at which soldiers are held. */
const ABOVE = 5;
/** A finger is this thick: hats and shoulders reach beyond what a soldier is for collisions. */
const FINGER = 0.3;

const ray: W.Ray = { origin: new Vec3(), direction: new Vec3() };
const hit = new Hit();
const hits: Hit[] = [];
const above = new Vec3();

type Finger = Pick<StagePointerEvent, 'stageX' | 'stageY'>;

function aim({ stageX, stageY }: Finger): boolean {
  if (!MyS3D.main) return false;
  W.IPhy.stageRay(MyS3D.main.camera, { x: stageX, y: stageY }, ray);
  return true;
}

function castDown({ x, y, z }: Vec3): Hit[] {
  ray.origin.setValue(x, y + ABOVE * Synthetic.pick_height, z);
  Vec3.DW.cloneTo(ray.direction);
  W.IPhy.rayGM(ray, FAR, 'Ray_Cell', hits, true);
  return hits;
}

/**
 * The soldier whom the player sees under the finger, apart from the one in the hand. Whoever has one in the hand and
 * points at the delete plate means the plate, also where others stand before it.
 */
export function cellAt(finger: Finger, held: CellScript | null = null): CellScript | null {
  if (!aim(finger) || (held && meetsPlate())) return null;
  if (!W.IPhy.sphereGM(FINGER, ray, FAR, hits, 'Ray_Cell', true)) return null;
  return firstBut(held, isPointedAt) ?? firstBut(held);
}

/** Where a soldier floats under the finger, and the ground below. Off the ground both stay as they are. */
export function floatAt(finger: Finger, place: Vec3, ground: Vec3): void {
  if (!aim(finger) || !W.IPhy.rayGM(ray, FAR, 'Ray_Ground', hit)) return;
  hit.point.cloneTo(ground);
  Vec3.normalize(ray.direction, ray.direction);
  const steepness = -Vec3.dot(ray.direction, hit.normal);
  Vec3.scale(ray.direction, -Synthetic.pick_height / steepness, place);
  Vec3.add(ground, place, place);
}

/** The dock at a point of the ground; none where the delete plate is nearer. */
export function dockAt(ground: Vec3): DockScript | null {
  above.setValue(ground.x, ground.y + Synthetic.pick_height, ground.z);
  W.IPhy.shapeGM(new SphereShape(Synthetic.cell_r), above, ground, hits, 'Ray_Dock', true);
  let dock: DockScript | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const { collider, point } of hits) {
    const distance = Vec3.distanceSquared(point, collider!.owner.transform.position);
    if (distance >= least) continue;
    least = distance;
    dock = collider!.owner.getComponent(DockScript);
  }
  return dock;
}

/** Who stands on a dock, apart from the soldier in the hand. */
export function cellOn(dock: DockScript, held: CellScript): CellScript | null {
  castDown(dock.pos);
  return firstBut(held);
}

/** Does the finger point at the delete plate, or is the soldier held above it? */
export function isOverDelete(finger: Finger, { target_pos }: CellScript): boolean {
  if (aim(finger) && meetsPlate()) return true;
  return target_pos !== null && castDown(target_pos).some(isPlate);
}

/** What the plate is for collisions reaches into the ground: a finger that meets it there points at something before it. */
const meetsPlate = (): boolean =>
  W.IPhy.rayGM(ray, FAR, 'Ray_Cell', hits, true) && hits.some((one) => isPlate(one) && one.point.y > 0);

const isPlate = ({ collider }: Hit): boolean => collider?.owner.tag === 'del';

const isPointedAt = ({ collider }: Hit): boolean => collider !== null && meetsFigure(ray, collider);

/** Of the latest hits. */
function firstBut(held: CellScript | null, counts = (_: Hit) => true): CellScript | null {
  for (const one of hits) {
    const cell = cellOf(one);
    if (cell && cell !== held && counts(one)) return cell;
  }
  return null;
}

function cellOf({ collider }: Hit): CellScript | null {
  return collider?.owner.tag === 'cell_in_dock' ? collider.owner.getComponent(CellScript) : null;
}
