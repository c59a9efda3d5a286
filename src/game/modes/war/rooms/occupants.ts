import { anySoldier, FIRST_SOLDIER } from '../../../shared/soldier-models';

/**
 * What is in a room: `piece` is the resource id of the node placed there, `carries` that of the model added to this
 * node. A chest has no `carries`, since its node includes the model.
 */
export interface Occupant {
  piece: number;
  carries?: number;
  /** Number above the opponent or trap, from the marker's name. */
  number?: string;
}

/** Resource ids of the pieces that are placed in the rooms. */
export const PIECES = { opponent: 2100, trap: 3200, door: 3201, chest: 3202, saw: 3203 };
/** Index of the marker whose opponent looks like the hero. */
const TWIN = 1;

/**
 * Parses a marker's name, such as "player_chest", "player_saw_-20" or "player_250", an opponent with a random model.
 */
export function occupantOf(marker: string, index: number): Occupant {
  const fields = marker.split('_');
  if (marker.includes('player_chest')) return { piece: PIECES.chest };
  if (marker.includes('player_saw')) return { piece: PIECES.trap, carries: PIECES.saw, number: fields[2] };
  const soldier = index === TWIN ? FIRST_SOLDIER : anySoldier();
  return { piece: PIECES.opponent, carries: soldier, number: fields[1] };
}
