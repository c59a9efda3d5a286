export type Seen = 'door' | 'room' | 'enemy' | 'chest' | 'prop';

/** By what the name of a collider's node contains; the first word that fits counts. */
const KINDS: readonly (readonly [word: string, kind: Seen])[] = [
  ['maindoor', 'door'],
  ['player_', 'room'],
  ['enemy', 'enemy'],
  ['chest_', 'chest'],
  ['prop', 'prop'],
];

/** What the hero sees when he looks at a node of this name. */
export const seenAs = (name: string): Seen | null => KINDS.find(([word]) => name.includes(word))?.[1] ?? null;

/** Number of the point to which a swipe leads: 0 ahead, 1 back, 2 left, 3 right. Up is the widest of the four. */
export function directionOf(angle: number): number {
  if (angle <= 0.75 || angle >= 5.25) return 0;
  if (angle < 2.25) return 2;
  return angle <= 3.75 ? 1 : 3;
}
