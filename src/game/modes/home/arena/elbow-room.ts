import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { RoleMain } from '../roles/role-main';

/** Smallest distance between two fighters, in units; closer ones are pushed apart. */
const ROOM = 1.8;
/** Speed at which fighters who are too close move apart, in units per second for each missing unit of distance. */
const FIRMNESS = 14;
/** Highest speed at which fighters who are too close move apart, as a fraction of their running speed. */
const PUSH = 0.9;
/** Distance from an enemy at which its attackers start to spread around it, in units. */
const NEAR = 7;
/** Highest speed at which attackers move around their enemy, as a fraction of their running speed. */
const AROUND = 0.8;
/** A fighter whose opponent is in range stays within this fraction of his attack range, even if others push him. */
const HOLD = 0.95;
/** Fighters stay within this distance of the arena's middle to either side, to be visible on narrow screens. */
const WIDE = 6.2;
/** Fighters stay within this distance of the player's end of the arena, to be visible on narrow screens. */
const LONG = 19.6;

/** Position of one fighter, and how far the others push him, in the current frame. */
class Place {
  role!: RoleMain;
  x = 0;
  z = 0;
  pushX = 0;
  pushZ = 0;
  /** Direction from the opponent to this fighter, in radians. */
  angle = 0;
  /** How strongly the other attackers push this fighter around their common opponent; the sign is the direction. */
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

/** Writes the fighters of one side to `places`, from index `count` on. Returns the index after the last one. */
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
  // Fighters in the same place are pushed apart along x.
  if (distance < 0.01) [x, z] = [1, 0];
  else [x, z] = [x / distance, z / distance];
  const missing = (ROOM - distance) / 2;
  one.pushX += x * missing;
  one.pushZ += z * missing;
  other.pushX -= x * missing;
  other.pushZ -= z * missing;
}

/** Pushes two attackers of the same enemy apart around it, so that all its attackers surround it evenly. */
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
