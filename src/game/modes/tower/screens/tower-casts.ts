import { Hit } from '../../../../collision';
import { stage } from '../../../../display';
import { Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import { MyS3D } from '../../../shared/my-s3d';
import { TowerRoleScript } from '../roles/tower-role-script';
import { TowerRoomScript } from '../towers/tower-room-script';

const FAR = 200;
/** A touch within this distance of the hero counts as a touch on him, since he is smaller than a fingertip. */
const FINGERTIP = 0.2;
/** Length of the ray from the wall behind the towers through the rooms in front of it. */
const THROUGH = 2;

const ray: W.Ray = { origin: new Vec3(), direction: new Vec3() };
const hit = new Hit();
const hits: Hit[] = [];

function aim(): boolean {
  if (!MyS3D.main) return false;
  W.IPhy.stageRay(MyS3D.main.camera, { x: stage.mouseX, y: stage.mouseY }, ray);
  return true;
}

/** The hero, if he is under the pointer. */
export function heroAtPointer(): TowerRoleScript | null {
  if (!aim() || !W.IPhy.sphereGM(FINGERTIP, ray, FAR, hits, 'Ray', true)) return null;
  for (const { collider } of hits) {
    const hero = collider?.owner.getComponent(TowerRoleScript);
    if (hero) return hero;
  }
  return null;
}

/** Finds the pointer's position on the wall behind the towers; false if the pointer is beside the wall. */
export function wallAtPointer(point: Vec3): boolean {
  if (!aim() || !W.IPhy.rayGM(ray, FAR, 'Ray_Ground', hit)) return false;
  hit.point.cloneTo(point);
  return true;
}

/**
 * Room in front of this point on the wall behind the towers. Where the colliders of two rooms overlap, the room whose
 * middle is nearer counts.
 */
export function roomAt(point: Vec3): TowerRoomScript | null {
  point.cloneTo(ray.origin);
  Vec3.forward.cloneTo(ray.direction);
  W.IPhy.rayGM(ray, THROUGH, 'Ray_Dock', hits, true);
  let found: TowerRoomScript | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const { collider } of hits) {
    const room = collider?.owner.getComponent(TowerRoomScript);
    if (!room?.tower_sc || !MyS3D.tower?.isInView(room.tower_sc)) continue;
    const distance = Math.abs(room.sp3.transform.position.y - point.y);
    if (distance >= least) continue;
    least = distance;
    found = room;
  }
  return found;
}
