import { anySoldier, FIRST_SOLDIER } from '../../../shared/soldier-models';

/** Resource ids of what stands in a room: the piece on its marker, and what that carries. */
export interface Occupant {
  piece: number;
  carries?: number;
  /** Its number, as the marker's name has it. */
  number?: string;
}

/** What is put into the rooms of a level. */
export const PIECES = { opponent: 2100, trap: 3200, door: 3201, chest: 3202, saw: 3203 };
/** The opponent on this marker looks like the hero. */
const TWIN = 1;

/** Reads a marker: "player_chest", "player_saw_-20" or "player_250". Soldiers are drawn anew at every call. */
export function occupantOf(marker: string, index: number): Occupant {
  const fields = marker.split('_');
  if (marker.includes('player_chest')) return { piece: PIECES.chest };
  if (marker.includes('player_saw')) return { piece: PIECES.trap, carries: PIECES.saw, number: fields[2] };
  const soldier = index === TWIN ? FIRST_SOLDIER : anySoldier();
  return { piece: PIECES.opponent, carries: soldier, number: fields[1] };
}
