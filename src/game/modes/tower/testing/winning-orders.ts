import { crowdChange } from '../../operation';
import { isBeaten, strengthOf } from '../roles/encounter';
import { Figure, readSlot, type Slot } from '../roles/slot-name';

/**
 * Names of the places for figures in a level, by tower and by room from the top down. The first tower is the hero's.
 */
export type LevelSlots = string[][][];

/** Where the hero is dropped: index of the tower, and index of the room, counted from the top down. */
export type Drop = readonly [tower: number, room: number];

/** The hero's number after an encounter; 0 means that he has died. */
export function afterMeeting(slot: Slot, hero: number): number {
  const strength = strengthOf(slot);
  if (slot.figure === Figure.Enemy && !isBeaten(strength.value, hero)) return 0;
  return Math.max(0, hero + crowdChange(strength, hero));
}

/** All sequences of drops that win a level. The towers are emptied one after the other, their rooms in any order. */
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
