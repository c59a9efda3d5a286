import { crowdChange } from '../../operation';
import { isBeaten, strengthOf } from '../roles/encounter';
import { Figure, readSlot, type Slot } from '../roles/slot-name';

/** Rooms from the top down with the names of their slots, tower by tower; the hero's own comes first. */
export type LevelSlots = string[][][];

/** Where the hero is dropped: number of the tower, and of the room from the top down. */
export type Drop = readonly [tower: number, room: number];

/** The hero's number after a meeting; at 0 he has fallen. */
export function afterMeeting(slot: Slot, hero: number): number {
  const strength = strengthOf(slot);
  if (slot.figure === Figure.Enemy && !isBeaten(strength.value, hero)) return 0;
  return Math.max(0, hero + crowdChange(strength, hero));
}

/** All ways to win a level, one tower after the other. */
export function* winningOrders([[[hero]], ...towers]: LevelSlots): Generator<Drop[]> {
  const occupants = towers.map((rooms) =>
    rooms.map((slots) => slots.map(readSlot).filter((slot) => slot !== null)),
  );
  yield* goOn(Number.parseInt(readSlot(hero)!.value, 10), occupants, 0);
}

function* goOn(hero: number, towers: Slot[][][], tower: number): Generator<Drop[]> {
  const rooms = towers[tower];
  if (!rooms) {
    yield [];
    return;
  }
  if (rooms.every((slots) => slots.length === 0)) {
    yield* goOn(hero, towers, tower + 1);
    return;
  }
  for (const [room, slots] of rooms.entries()) {
    const number = slots.length > 0 ? afterMeeting(slots[0], hero) : 0;
    if (number === 0) continue;
    const leftRooms = rooms.map((other, i) => (i === room ? slots.slice(1) : other));
    const left = towers.map((other, i) => (i === tower ? leftRooms : other));
    for (const order of goOn(number, left, tower)) yield [[tower + 1, room], ...order];
  }
}
