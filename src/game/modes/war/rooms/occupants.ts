import { anySoldier, FIRST_SOLDIER } from '../../../shared/soldier-models';

/** Resource ids of what stands in a room: the piece on its marker, and what that carries. */
export interface Occupant {
  piece: number;
  carries?: number;
  /** Its number, as the marker's name has it. */
  number?: string;
}

export const CHEST = 3202;
export const TRAP = 3200;
const SAW = 3203;
const OPPONENT = 2100;
/** The opponent on this marker looks like the hero. */
const TWIN = 1;

/** Reads a marker: "player_chest", "player_saw_-20" or "player_250". Soldiers are drawn anew at every call. */
export function occupantOf(marker: string, index: number): Occupant {
  const fields = marker.split('_');
  if (marker.includes('player_chest')) return { piece: CHEST };
  if (marker.includes('player_saw')) return { piece: TRAP, carries: SAW, number: fields[2] };
  const soldier = index === TWIN ? FIRST_SOLDIER : anySoldier();
  return { piece: OPPONENT, carries: soldier, number: fields[1] };
}
