import { Hit, SphereShape } from '../../../../collision';
import { stage } from '../../../../display';
import { Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import { MyS3D } from '../../../shared/my-s3d';
import { CellScript } from './cell-script';
import { DockScript } from './dock-script';

const FAR = 200;
/** How high above the ground a soldier floats in the hand, and how far around it docks count. */
const PICK_HEIGHT = 1;
const probe = new SphereShape(0.5);
/** Height from which one looks down on whoever stands at a place. */
const ABOVE = 5 * PICK_HEIGHT;

const ray: W.Ray = { origin: new Vec3(), direction: new Vec3() };
const hit = new Hit();
const hits: Hit[] = [];
const above = new Vec3();

function castPointer(layer: string): boolean {
  if (!MyS3D.main) return false;
  W.IPhy.stageRay(MyS3D.main.camera, { x: stage.mouseX, y: stage.mouseY }, ray);
  return W.IPhy.rayGM(ray, FAR, layer, hit);
}

function castDown({ x, y, z }: Vec3): Hit[] {
  ray.origin.setValue(x, y + ABOVE, z);
  Vec3.DW.cloneTo(ray.direction);
  W.IPhy.rayGM(ray, FAR, 'Ray_Cell', hits, true);
  return hits;
}

/** The soldier under the finger. */
export function cellAtPointer(): CellScript | null {
  return castPointer('Ray_Cell') ? cellOf(hit) : null;
}

/** Where a soldier floats under the finger, and the ground below; false when the finger is off the ground. */
export function floatAtPointer(place: Vec3, ground: Vec3): boolean {
  if (!castPointer('Ray_Ground')) return false;
  hit.point.cloneTo(ground);
  Vec3.normalize(ray.direction, ray.direction);
  const steepness = -Vec3.dot(ray.direction, hit.normal);
  Vec3.scale(ray.direction, -PICK_HEIGHT / steepness, place);
  Vec3.add(ground, place, place);
  return true;
}

/** The dock at a point of the ground; none where the delete plate is nearer. */
export function dockAt(ground: Vec3): DockScript | null {
  above.setValue(ground.x, ground.y + PICK_HEIGHT, ground.z);
  W.IPhy.shapeGM(probe, above, ground, hits, 'Ray_Dock', true);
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
  for (const one of castDown(dock.pos)) {
    const cell = cellOf(one);
    if (cell && cell !== held) return cell;
  }
  return null;
}

/** Is the soldier held over the delete plate? */
export function isOverDelete(held: CellScript): boolean {
  return castDown(held.owner.transform.position).some(({ collider }) => collider?.owner.tag === 'del');
}

function cellOf({ collider }: Hit): CellScript | null {
  return collider?.owner.tag === 'cell_in_dock' ? collider.owner.getComponent(CellScript) : null;
}
