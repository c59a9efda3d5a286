import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { RoleMain } from '../roles/role-main';

/** Units between the middles of two fighters, comrades or not. */
const ROOM = 1.8;
/** Part of what is missing that is made up for in a second, and of its own speed that a push can have. */
const FIRMNESS = 14;
const PUSH = 0.9;
/** So near to an enemy its attackers begin to go around it, at this part of their speed. */
const NEAR = 7;
const AROUND = 0.8;
/** Who is pushed out of its reach comes back to this part of it. */
const HOLD = 0.95;
/** Edges of what a narrow screen shows, from the middle of the arena's near end. */
const WIDE = 6.2;
const LONG = 19.6;

/** A fighter in the frame that is being worked out. */
class Place {
  role!: RoleMain;
  x = 0;
  z = 0;
  pushX = 0;
  pushZ = 0;
  /** Its direction as its enemy sees it, and how much its comrades want it to go on around; radians. */
  angle = 0;
  turn = 0;
}

const places: Place[] = [];

/** Keeps the fighters of a battle apart: they surround an enemy and don't stand inside each other. */
export function makeElbowRoom(arena: Node3D, soldiers: readonly Node3D[], enemies: readonly Node3D[]): void {
  const seconds = W.FPS.delta / 1000;
  const count = readPlaces(enemies, readPlaces(soldiers, 0));
  for (let i = 0; i < count; i++) {
    for (let j = i + 1; j < count; j++) {
      pushApart(places[i], places[j]);
      if (places[i].role.opponent === places[j].role.opponent) spreadOut(places[i], places[j]);
    }
  }
  const edge = arena.transform.position.z + LONG;
  for (let i = 0; i < count; i++) if (places[i].role.isNear) giveWay(places[i], seconds, edge);
}

/** Adds a side to those who are there already; gives the number of all. */
function readPlaces(side: readonly Node3D[], count: number): number {
  for (const node of side) {
    const role = node.getComponent(RoleMain);
    if (!role?.inPlay) continue;
    if (count === places.length) places.push(new Place());
    const place = places[count++];
    const { x, z } = node.transform.position;
    place.role = role;
    place.x = x;
    place.z = z;
    place.pushX = place.pushZ = place.turn = 0;
    const target = role.opponent?.role.transform.position;
    if (target) place.angle = Math.atan2(x - target.x, z - target.z);
  }
  return count;
}

function pushApart(one: Place, other: Place): void {
  let x = one.x - other.x;
  let z = one.z - other.z;
  const distance = Math.hypot(x, z);
  if (distance >= ROOM) return;
  // Two in the same place have to begin somewhere.
  if (distance < 0.01) [x, z] = [1, 0];
  else [x, z] = [x / distance, z / distance];
  const missing = (ROOM - distance) / 2;
  one.pushX += x * missing;
  one.pushZ += z * missing;
  other.pushX -= x * missing;
  other.pushZ -= z * missing;
}

/** Comrades with the same enemy turn away from each other, until they stand all around it. */
function spreadOut(one: Place, other: Place): void {
  const between = W.Mathf.RadSort(one.angle - other.angle);
  const turn = Math.sign(between) * (1 - Math.abs(between) / Math.PI);
  one.turn += turn;
  other.turn -= turn;
}

function giveWay(place: Place, seconds: number, edge: number): void {
  const { role, angle, turn, pushX, pushZ } = place;
  const step = role.speed * seconds;
  const push = Math.hypot(pushX, pushZ);
  const part = push > 0 ? Math.min(FIRMNESS * seconds, (PUSH * step) / push) : 0;
  let x = place.x + pushX * part;
  let z = place.z + pushZ * part;
  const target = role.opponent?.inPlay ? role.opponent.role.transform.position : null;
  if (target) {
    const before = Math.hypot(place.x - target.x, place.z - target.z);
    if (before < NEAR) {
      const around = W.Mathf.Clamp(turn / 2, -1, 1) * AROUND * step;
      x += Math.cos(angle) * around;
      z -= Math.sin(angle) * around;
    }
    const reach = role.atk_dis * HOLD;
    const after = Math.hypot(x - target.x, z - target.z);
    if (before <= role.atk_dis && after > reach) {
      x = target.x + ((x - target.x) * reach) / after;
      z = target.z + ((z - target.z) * reach) / after;
    }
  }
  const { transform } = role.role;
  const { position } = transform;
  position.x = W.Mathf.Clamp(x, -WIDE, WIDE);
  position.z = Math.min(z, edge);
  transform.position = position;
}
