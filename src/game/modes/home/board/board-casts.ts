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
/** Height from which rays are cast down, as a multiple of the height at which soldiers are held. */
const ABOVE = 5;
/** Radius of the sphere cast under the finger. A ray would miss hats and shoulders outside a soldier's collider. */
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
 * Returns the soldier under the finger, ignoring the held one. While a soldier is held, returns null if the finger
 * points at the delete plate, even through other soldiers.
 */
export function cellAt(finger: Finger, held: CellScript | null = null): CellScript | null {
  if (!aim(finger) || (held && meetsPlate())) return null;
  if (!W.IPhy.sphereGM(FINGER, ray, FAR, hits, 'Ray_Cell', true)) return null;
  return firstBut(held, isPointedAt) ?? firstBut(held);
}

/**
 * Writes the point on the ground under the finger to `ground`, and the position of a soldier held above it to `place`.
 * Changes neither if the finger isn't over the ground.
 */
export function floatAt(finger: Finger, place: Vec3, ground: Vec3): void {
  if (!aim(finger) || !W.IPhy.rayGM(ray, FAR, 'Ray_Ground', hit)) return;
  hit.point.cloneTo(ground);
  Vec3.normalize(ray.direction, ray.direction);
  const steepness = -Vec3.dot(ray.direction, hit.normal);
  Vec3.scale(ray.direction, -Synthetic.pick_height / steepness, place);
  Vec3.add(ground, place, place);
}

/** The dock nearest to a point on the ground. Null if none is near or the delete plate is nearer. */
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

/** Returns the soldier who stands on a dock, ignoring the held one, who may float above it. */
export function cellOn(dock: DockScript, held: CellScript): CellScript | null {
  castDown(dock.pos);
  return firstBut(held);
}

/** True if the finger points at the delete plate or the held soldier floats above it. */
export function isOverDelete(finger: Finger, { target_pos }: CellScript): boolean {
  if (aim(finger) && meetsPlate()) return true;
  return target_pos !== null && castDown(target_pos).some(isPlate);
}

/**
 * True if `ray` hits the delete plate above the ground. A ray that hits the plate's collider only below the ground
 * points at the ground in front of the plate.
 */
const meetsPlate = (): boolean =>
  W.IPhy.rayGM(ray, FAR, 'Ray_Cell', hits, true) && hits.some((one) => isPlate(one) && one.point.y > 0);

const isPlate = ({ collider }: Hit): boolean => collider?.owner.tag === 'del';

const isPointedAt = ({ collider }: Hit): boolean => collider !== null && meetsFigure(ray, collider);

/** Finds the first soldier in `hits` who isn't `held` and whose hit passes the test `counts`. */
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
